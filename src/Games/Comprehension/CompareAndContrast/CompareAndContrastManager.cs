namespace Pivran.Game.CompareAndContrast;

public sealed class CompareAndContrastManager : MiniTurnGameManager<StateChannel>
{
    protected override int MiniTurnCount => TurnData<Turn>().MiniTurnCount;

    public override void OnMMEvent(StateChannel eventType)
    {
        switch (eventType.StatusOfState)
        {
            case StateName.Status.InitStat: BeginTurn(); break;
            case StateName.Status.InitFinish: Goto(StateName.Name.Intro); break;
            case StateName.Status.IntroFinish: Goto(StateName.Name.GamePlay); break;
            case StateName.Status.NexTurnStart: Goto(StateName.Name.NextTurn, FinishMiniTurn()); break;
            case StateName.Status.NextTurnFinish: BeginNextTurn(); break;
            case StateName.Status.FinishStart: Goto(StateName.Name.Finish); break;
        }
    }

    protected override void BeginTurn() => Goto(StateName.Name.Init, TurnData<InitData>());
}
