namespace Pivran.Game.DozurudaDerOvover;

public sealed class DozurudaDerOvoverManager : MiniTurnGameManager<StateChannel>
{
    protected override object TitleData => TurnData<NameGameData>();

    protected override int MiniTurnCount => TurnData<InitData>().ListMiniTurn.Count;

    public override void OnMMEvent(StateChannel eventType)
    {
        switch (eventType.StatusOfState)
        {
            case StateName.Status.InitStart: BeginTurn(); break;
            case StateName.Status.InitFinish: Goto(StateName.Name.Intro); break;
            case StateName.Status.IntroFinish: Goto(StateName.Name.Intro2); break;
            case StateName.Status.CorrectFinish or StateName.Status.FalseFinish or StateName.Status.Intro2Finish:
                Goto(StateName.Name.GamePlay);
                break;
            case StateName.Status.FalseStart: Goto(StateName.Name.False, eventType.Data); break;
            case StateName.Status.CorrectStart: Goto(StateName.Name.Correct, FinishMiniTurn()); break;
            case StateName.Status.NexTurnStart: Goto(StateName.Name.NextTurn, eventType.Data); break;
            case StateName.Status.NextTurnFinish: BeginNextTurn(); break;
            case StateName.Status.FinishStart: Goto(StateName.Name.Finish); break;
        }
    }

    protected override void BeginTurn() => Goto(StateName.Name.Init, TurnData<InitData>());
}
