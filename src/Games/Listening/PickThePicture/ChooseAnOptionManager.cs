namespace Pivran.Game.ChooseAnOption;

/// <summary>Pick the picture: a word is shown and spoken at the floating market, and the child taps its picture.</summary>
public sealed class ChooseAnOptionManager : StagedGameManager<StateChannel>
{
    public override void OnMMEvent(StateChannel eventType)
    {
        switch (eventType.StatusOfState)
        {
            case StateName.Status.InitFinish: Goto(StateName.Name.Intro); break;
            case StateName.Status.IntroFinish or StateName.Status.GuidingFinish:
                Goto(StateName.Name.GamePlay, eventType.Data);
                break;
            case StateName.Status.PlayFinish: Goto(StateName.Name.NextTurn, adapter.GetMaxTurn()); break;
            case StateName.Status.GuidingStart: Goto(StateName.Name.Guiding); break;
            case StateName.Status.NextTurnFinish: Begin(); break;
            case StateName.Status.EndGameStart: Goto(StateName.Name.EndGame); break;
        }
    }

    protected override void Begin() => Goto(StateName.Name.Init, TurnData<InitData>());
}
