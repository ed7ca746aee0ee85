namespace Pivran.Game.NinjaEscape;

/// <summary>Ninja escape: while the ninja runs, the child taps the throwing star of each sound until the word is whole.</summary>
public sealed class NinjaEscapeManager : LessonGameManager<StateChannel>
{
    public override void OnMMEvent(StateChannel eventType)
    {
        switch (eventType.Status)
        {
            case StateStatus.IntroStart: Goto(StateName.Intro); break;
            case StateStatus.GamePlayStart:
            case StateStatus.GamePlayFinish when AdvanceTurn(): Goto(StateName.GamePlay, TurnData<GamePlayData>()); break;
            case StateStatus.GamePlayFinish: Goto(StateName.EndGame); break;
        }
    }

    protected override void BeginTurn() => Goto(StateName.Init, TurnData<InitData>());
}
