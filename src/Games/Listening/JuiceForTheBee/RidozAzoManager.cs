namespace Pivran.Game.RidozAzo;

/// <summary>Juice for the bee: the child taps the fruit with the heard word three times, and the bee drinks the juice.</summary>
public sealed class RidozAzoManager : StagedGameManager<StateChannel>
{
    public override void OnMMEvent(StateChannel eventType)
    {
        switch (eventType.StatusOfState)
        {
            case StateName.Status.IntroFinish or StateName.Status.NextTurnFinish:
                Goto(StateName.Name.Init, TurnData<InitData>());
                break;
            case StateName.Status.InitFinish: Goto(StateName.Name.PreGamePlay); break;
            case StateName.Status.PreGamePlayFinish: Goto(StateName.Name.GamePlay, adapter.GetMaxTurn()); break;
            case StateName.Status.PlayFinish: Goto(StateName.Name.NextTurn, adapter.GetMaxTurn()); break;
            case StateName.Status.GuidingStart: Goto(StateName.Name.Guiding); break;
            case StateName.Status.GuidingFinish: Goto(StateName.Name.GamePlay, eventType.Data); break;
            case StateName.Status.EndGameStart: Goto(StateName.Name.EndGame); break;
        }
    }

    protected override void Begin()
    {
        StaticValue.CurrentMiniTurn = 0;
        Goto(StateName.Name.Intro);
    }
}
