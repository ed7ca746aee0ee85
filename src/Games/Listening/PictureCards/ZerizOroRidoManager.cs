namespace Pivran.Game.ZerizOroRido;

/// <summary>Picture cards: cards that can be listened to rise from a pop-up book, and the child taps the named one.</summary>
public sealed class ZerizOroRidoManager : StagedGameManager<StateChanel>
{
    public override void OnMMEvent(StateChanel eventType)
    {
        switch (eventType.StatusOfState)
        {
            case StateName.Status.InitFinish or StateName.Status.NextTurnFinish:
                Goto(StateName.Name.Intro, TurnData<IntroData>());
                break;
            case StateName.Status.IntroFinish or StateName.Status.GuidingFinish:
                Goto(StateName.Name.GamePlay, eventType.Data);
                break;
            case StateName.Status.PlayFinish: Goto(StateName.Name.NextTurn, adapter.GetMaxTurn()); break;
            case StateName.Status.GuidingStart: Goto(StateName.Name.Guiding); break;
            case StateName.Status.EndGameStart: Goto(StateName.Name.EndGame); break;
        }
    }

    protected override void Begin() => Goto(StateName.Name.Init);
}
