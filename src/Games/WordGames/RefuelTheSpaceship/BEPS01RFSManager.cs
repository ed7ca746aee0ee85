namespace Pivran.XQ5.BEPS01Re_FuelingSpacecraft;

/// <summary>A sentence is a line of fuel tubes. Some float off, and the ship flies on once they are back.</summary>
public sealed class BEPS01RFSManager : WordGameManager<BEPS01RFSDataChanner, BEPS01RFSState>
{
    protected override void Begin() => BEPS01RFSHandleData.TriggerFinishState(BEPS01RFSState.InitData);
}
