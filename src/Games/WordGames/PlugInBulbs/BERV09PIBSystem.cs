namespace Pivran.XQ5.BERV09PlugInBulds;

public sealed class BERV09PIBSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(BERV09PIBState.InitData, new BERV09PIBInitState());
        Add(BERV09PIBState.IntroGame, new BERV09PIBIntroState());
        Add(BERV09PIBState.PlayGame, new BERV09PIBPlayState());
        Add(BERV09PIBState.NextTurnGame, new BERV09PIBNextTurnState());
        Add(BERV09PIBState.OutroGame, new BERV09PIBOutroState());
    }
}
