using Pivran.XQ5;

namespace Pivran.PivranGo.BERVS02JumbledPages;

/// <summary>
/// Jumbled pages: Zur's plane drops the pages of a story, and the child puts them in order. This is the game's entry; it has
/// the layout spawned, whose own manager then takes over.
/// </summary>
public sealed class BERVS02JPUiManager : WordGameManager<BERVS02JPDataChanner, BERVS02JPState>
{
    protected override void Begin()
    {
        DebugPivran.Log(() => "initUI");
        BERVS02JPHandleData.TriggerFinishState(BERVS02JPState.InitUI);
    }
}
