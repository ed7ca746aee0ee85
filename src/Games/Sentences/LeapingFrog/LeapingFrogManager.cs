/*
 * Decides the order of the states: a state raises a StateChannel when it is done, and the switch
 * here picks the next one. The title leads through Init, Intro and Intro1 to GamePlay; NextTurn
 * then loops back to Intro1 or leads to Finish.
 */
namespace Pivran.Game.LeapingFrog;

public sealed class LeapingFrogManager : MiniTurnGameManager<StateChannel>
{
    protected override object TitleData => TurnData<NameGameData>();

    protected override int MiniTurnCount => TurnData<InitData>().ListQuestion.Count;

    public override void OnMMEvent(StateChannel eventType)
    {
        switch (eventType.StatusOfState)
        {
            case StateName.Status.InitStat: BeginTurn(); break;
            case StateName.Status.InitFinish: Goto(StateName.Name.Intro); break;
            case StateName.Status.IntroFinish: Goto(StateName.Name.Intro1); break;
            case StateName.Status.Intro1Finish: Goto(StateName.Name.GamePlay); break;
            // What FinishMiniTurn returns travels along as the NextTurnData of that state.
            case StateName.Status.NexTurnStart: Goto(StateName.Name.NextTurn, FinishMiniTurn()); break;
            case StateName.Status.FinishStart: Goto(StateName.Name.Finish); break;
        }
    }

    protected override void BeginTurn() => Goto(StateName.Name.Init, TurnData<InitData>());
}
