namespace Pivran.Game.HowMany;

/// <summary>How many: the child counts one kind of thing on a picnic cloth full of others, and taps the number.</summary>
public sealed class HowManyManager : StagedGameManager<StateChanel>
{
    public override void OnMMEvent(StateChanel eventType)
    {
        switch (eventType.StatusOfState)
        {
            case StateName.Status.InitStart: Begin(); break;
            case StateName.Status.InitFinish: Goto(StateName.Name.Intro); break;
            case StateName.Status.IntroFinish or StateName.Status.PlayStart: Goto(StateName.Name.GamePlay, eventType.Data); break;
            case StateName.Status.GuidingStart: Goto(StateName.Name.Guiding); break;
            case StateName.Status.ResultAnswerStart: Goto(StateName.Name.ResultAnswer, eventType.Data); break;
            case StateName.Status.NextTurnStart: Goto(StateName.Name.NextTurn, adapter.GetMaxTurn()); break;
            case StateName.Status.EndGameStart: Goto(StateName.Name.EndGame); break;
        }
    }

    protected override void Begin() => Goto(StateName.Name.Init, TurnData<InitStateData>());
}
