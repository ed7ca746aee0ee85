namespace Pivran.XQ5.BERV09PlugInBulds;

/// <summary>Every card has a string of bulbs and a plug. In the socket of the matching box, the plug lights them.</summary>
public sealed class BERV09PIBManager : WordGameManager<BERV09PIBDataChanner, BERV09PIBState>
{
    protected override void Begin() => BERV09PIBHandleData.TriggerFinishState(BERV09PIBState.InitData);
}
