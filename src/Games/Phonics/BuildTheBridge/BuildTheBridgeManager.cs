namespace Pivran.Game.BuildTheBridge;

/// <summary>Build the bridge: each sound of a word, tapped in its turn, lays planks on which Casie crosses the gorge.</summary>
public sealed class BuildTheBridgeManager : LessonGameManager<StateChannel>
{
    public override void OnMMEvent(StateChannel eventType)
    {
        switch (eventType.StatusOfState)
        {
            case StateStatus.InitFinish: Goto(StateName.Intro, TurnData<IntroData>()); break;
            case StateStatus.IntroFinish: Goto(StateName.GamePlay, TurnData<GamePlayData>()); break;
            case StateStatus.GamePlayFinish: Goto(StateName.EndTurn, TurnData<EndTurnData>()); break;
            case StateStatus.EndTurnFinish when AdvanceTurn(): BeginTurn(); break;
            case StateStatus.EndTurnFinish: Goto(StateName.EndGame); break;
        }
    }

    protected override void BeginTurn() => Goto(StateName.Init, TurnData<InitData>());
}
