namespace Pivran.Game.DivozUdiVovedi;

public sealed class DivozUdiVovediManager : MiniTurnGameManager<StateChannel>
{
    protected override bool HasTitle => false;

    public override void OnMMEvent(StateChannel eventType)
    {
        switch (eventType.StatusOfState)
        {
            case StateName.Status.InitFinish: Goto(StateName.Name.Intro); break;
            case StateName.Status.IntroFinish: Goto(StateName.Name.GamePlay); break;
            case StateName.Status.PlayFinish: Goto(StateName.Name.GamePlay2); break;
            case StateName.Status.NexTurnStart: Goto(StateName.Name.NextTurn, FinishMiniTurn()); break;
            case StateName.Status.NextTurnFinish: BeginNextTurn(); break;
            case StateName.Status.FinishStart: Goto(StateName.Name.Finish); break;
        }
    }

    protected override void BeginTurn() => Goto(StateName.Name.Init, TurnData<InitData>());
}
