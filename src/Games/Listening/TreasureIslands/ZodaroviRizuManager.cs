namespace Pivran.Game.ZodaroviRizu;

public sealed class ZodaroviRizuManager : MiniTurnGameManager<StateChannel>
{
    protected override bool HasTitle => false;

    public override void OnMMEvent(StateChannel eventType)
    {
        switch (eventType.StatusOfState)
        {
            case StateName.Status.InitStat: BeginTurn(); break;
            case StateName.Status.InitFinish: Goto(StateName.Name.Intro); break;
            case StateName.Status.IntroFinish: Goto(StateName.Name.GamePlay); break;
            case StateName.Status.NexTurnStart when CurrentTurn + 1 < adapter.GetMaxTurn(): BeginNextTurn(); break;
            case StateName.Status.NexTurnStart or StateName.Status.FinishStart: Goto(StateName.Name.Finish); break;
        }
    }

    protected override void BeginTurn()
    {
        var turn = TurnData<InitData>() with { CurrentTurn = CurrentTurn };
        DebugPivran.Log(() => $"GetData InitData Turn: {CurrentTurn}");
        DebugPivran.Log(() => $"InitData CurrentTurn: {CurrentTurn}");
        Goto(StateName.Name.Init, turn);
    }
}
