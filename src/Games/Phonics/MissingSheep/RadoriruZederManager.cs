namespace Pivran.Game.RadoriruZeder;

/// <summary>Missing sheep: a row of sheep spells a word but for one sound, and the child taps the sheep that has it.</summary>
public sealed class RadoriruZederManager : StagedGameManager<StateChannel>
{
    public override void OnMMEvent(StateChannel eventType)
    {
        switch (eventType.StatusOfState)
        {
            case StateName.Status.InitFinish: Goto(StateName.Name.Intro); break;
            case StateName.Status.IntroFinish or StateName.Status.GuidingFinish:
                Goto(StateName.Name.GamePlay, eventType.Data);
                break;
            case StateName.Status.PlayFinish: Goto(StateName.Name.Review, TurnData<ReviewData>()); break;
            case StateName.Status.GuidingStart: Goto(StateName.Name.Guiding); break;
            case StateName.Status.ReviewFinish: Goto(StateName.Name.NextTurn, adapter.GetMaxTurn()); break;
            case StateName.Status.EndGameStart: Goto(StateName.Name.EndGame); break;
            case StateName.Status.NextTurnFinish: Begin(); break;
        }
    }

    protected override void Begin() => Goto(StateName.Name.Init, TurnData<DataTurn>());
}
