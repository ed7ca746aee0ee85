namespace Pivran.Game.NumberChallenge;

/// <summary>Missing number: a toy train carries a row of numbers, and the child loads the one that it lacks.</summary>
public sealed class NumberChallengeManager : StagedGameManager<StateChanel>
{
    public override void OnMMEvent(StateChanel eventType)
    {
        switch (eventType.StatusOfState)
        {
            case StateName.Status.InitFinish: Goto(StateName.Name.Intro); break;
            case StateName.Status.IntroFinish or StateName.Status.PlayStart: Goto(StateName.Name.GamePlay); break;
            case StateName.Status.PlayFinish: Goto(StateName.Name.ResultDrag, eventType.Data); break;
            case StateName.Status.GuidingStart: Goto(StateName.Name.Guiding); break;
            case StateName.Status.GuidingFinish: Goto(StateName.Name.GamePlay, eventType.Data); break;
            case StateName.Status.ResultDragFinish: Goto(StateName.Name.NextTurn, adapter.GetMaxTurn()); break;
            case StateName.Status.NextTurnFinish: Begin(); break;
            case StateName.Status.EndGameStart: Goto(StateName.Name.EndGame); break;
        }
    }

    protected override void Begin() => Goto(StateName.Name.Init, TurnData<InitStateData>());
}
