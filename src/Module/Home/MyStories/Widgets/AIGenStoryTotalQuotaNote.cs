/*
 * Shows the limit of a total quota beside the offer of a new story. Refresh reads the cached
 * status and the tab state afresh, on enabling and whenever either of them reports a change.
 */
using Pivran.Config;
using Pivran.Localization.SmartString;
using Pivran.Model;
using Pivran.Service.Helper;
using PivranBase.Observer;

namespace Pivran.Manager.Home.AIStories;

/// <summary>A quota for the life of the account never comes back, so its size is stated in place of a countdown.</summary>
public sealed class AIGenStoryTotalQuotaNote : Component,
    EventListener<AIGenStoryTabStateChangedChannel>, EventListener<AIGenStoryCreationStatusChangedChannel>
{
    [Scene] SceneObject note;
    [Scene] LocalizedSmartString noteText;

    public void Refresh()
    {
        var quota = AIGenStoryCreationStatusCache.GetCreationStatus()?.Quota;
        // A missing status or quota fails the pattern, as does a limit of zero, so the note stays
        // hidden in those cases.
        note.SetActive(!AIGenStoryConfig.IsComingSoon && AIGenStoryTabState.OffersCreation
            && quota is { Mode: AIGenStoryQuotaMode.Total, Limit: > 0 });
        // The note is active only if the pattern above matched, which is why quota cannot be null
        // here.
        if (note.ActiveSelf)
            noteText.Show(new() { ["limit"] = quota!.Limit });
    }

    public void OnMMEvent(AIGenStoryTabStateChangedChannel change) => Refresh();

    public void OnMMEvent(AIGenStoryCreationStatusChangedChannel change) => Refresh();

    protected override void OnWake()
    {
        this.ListenWhileAlive<AIGenStoryTabStateChangedChannel>();
        this.ListenWhileAlive<AIGenStoryCreationStatusChangedChannel>();
    }

    protected override void OnEnable() => Refresh();
}
