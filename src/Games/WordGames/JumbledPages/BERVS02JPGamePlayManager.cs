using Pivran.XQ5;

namespace Pivran.PivranGo.BERVS02JumbledPages;

/// <summary>The layout's manager. Its adapter has the pages before it starts, so it begins by itself.</summary>
public sealed class BERVS02JPGamePlayManager : WordGameManager<BERVS02JPDataChanner, BERVS02JPState>
{
    protected override void Begin() => BERVS02JPHandleData.TriggerFinishState(BERVS02JPState.InitDataGamePlay);

    protected override void OnStart()
    {
        base.OnStart();
        if (adapter is BERVS02JPAdapter { HasPages: true }) Begin();
    }
}
