namespace Pivran.XQ5.BEPS02FlyingOwls;

/// <summary>Owls carry the words of a sentence. Some leave the perch, and the child drags each back to its place.</summary>
public sealed class BEPS02FlyingOwlsManager : WordGameManager<BEPS02FlyingOwlsDataChanner, BEPS02FlyingOwlsState>
{
    protected override void Begin() => BEPS02HandleData.TriggerFinishState(BEPS02FlyingOwlsState.InitData);
}
