namespace Pivran.Game.FireFighter;

/// <summary>Firefighter: the child holds a jet of water on fires, and each one that goes out shows and says the word.</summary>
public sealed class FireFighterManager : LessonGameManager<StateChannel>
{
    public override void OnMMEvent(StateChannel eventType)
    {
        switch (eventType.Status)
        {
            case StateStatus.IntroStart: Goto(StateName.Intro); break;
            case StateStatus.GamePlayStart:
            case StateStatus.GamePlayFinish when AdvanceTurn(): Goto(StateName.GamePlay, TurnData<GamePlayStateData>()); break;
            case StateStatus.GamePlayFinish: Goto(StateName.EndGame); break;
        }
    }

    /// <summary>Only the first turn begins here; the others go straight to their play.</summary>
    protected override void BeginTurn() => Goto(StateName.Init, TurnData<InitData>());
}
