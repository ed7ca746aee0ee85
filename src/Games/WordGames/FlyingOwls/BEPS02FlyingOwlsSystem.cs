namespace Pivran.XQ5.BEPS02FlyingOwls;

public sealed class BEPS02FlyingOwlsSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(BEPS02FlyingOwlsState.InitData, new BEPS02FlyingOwlsInitState());
        Add(BEPS02FlyingOwlsState.IntroGame, new BEPS02FlyingOwlsIntroState());
        Add(BEPS02FlyingOwlsState.PlayGame, new BEPS02FlyingOwlsPlayState());
        Add(BEPS02FlyingOwlsState.PlayEffect, new BEPS02FlyingOwlsPlayEffectState());
        Add(BEPS02FlyingOwlsState.ClickObject, new BEPS02FlyingOwlsClickState());
        Add(BEPS02FlyingOwlsState.DraggingObject, new BEPS02FlyingOwlsDraggingState());
        Add(BEPS02FlyingOwlsState.NextTurnGame, new BEPS02FlyingOwlsNextTurnState());
        Add(BEPS02FlyingOwlsState.OutroGame, new BEPS02FlyingOwlsOutroState());
    }
}
