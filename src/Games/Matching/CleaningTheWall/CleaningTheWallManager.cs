namespace Pivran.Game.CleaningTheWall;

/// <summary>Cleaning the wall: the child washes a word free, then taps its picture and its spelling.</summary>
public sealed class CleaningTheWallManager : LessonGameManager<StateChannel>
{
    public override void OnMMEvent(StateChannel eventType)
    {
        switch (eventType.Status)
        {
            case StateStatus.IntroStart: Goto(StateName.Intro); break;
            case StateStatus.GamePlayImgStart: Goto(StateName.GamePlayImg, TurnData<GamePlayStateCorrectImgData>()); break;
            case StateStatus.GamePlayTxtStart: Goto(StateName.GamePlayTxt, TurnData<GamePlayStateCorrectTxtData>()); break;
            case StateStatus.GamePlayStart:
            case StateStatus.GamePlayFinish when AdvanceTurn(): Goto(StateName.GamePlay, TurnData<GamePlayStateData>()); break;
            case StateStatus.GamePlayFinish: Goto(StateName.EndGame); break;
        }
    }

    /// <summary>Only the first turn begins here; the others go straight to their play.</summary>
    protected override void BeginTurn() => Goto(StateName.Init, TurnData<InitData>());
}
