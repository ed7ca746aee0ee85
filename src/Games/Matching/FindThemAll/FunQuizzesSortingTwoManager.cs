namespace Pivran.Game.FunQuizzesSortingTwo;

/// <summary>Find them all: the child carries every picture of the named thing from the shelves into the basket.</summary>
public sealed class FunQuizzesSortingTwoManager : StagedGameManager<StateChannel>
{
    public override void OnMMEvent(StateChannel eventType)
    {
        switch (eventType.StatusOfState)
        {
            case StateName.Status.InitFinish: Goto(StateName.Name.Intro); break;
            case StateName.Status.IntroFinish: Goto(StateName.Name.GamePlay); break;
            case StateName.Status.GuidingStart: Goto(StateName.Name.Guiding); break;
            case StateName.Status.GuidingFinish: Goto(StateName.Name.GamePlay, eventType.Data); break;
            case StateName.Status.PlayFinish: Goto(StateName.Name.NextTurn, adapter.GetMaxTurn()); break;
            case StateName.Status.NextTurnFinish: Begin(); break;
            case StateName.Status.EndGameStart: Goto(StateName.Name.EndGame); break;
        }
    }

    protected override void Begin() => Goto(StateName.Name.Init, TurnData<InitData>());
}
