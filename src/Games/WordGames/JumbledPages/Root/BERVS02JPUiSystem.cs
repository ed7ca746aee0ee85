namespace Pivran.PivranGo.BERVS02JumbledPages;

public sealed class BERVS02JPUiSystem : GameFSMSystem
{
    protected override void OnWake() => Add(BERVS02JPState.InitUI, new BERVS02JPUiSpawnState());
}
