using Pivran.Config;
using Pivran.Tracking;

namespace Pivran.Manager.Home.AIStories;

/// <summary>Shows the wand on a home if the feature is on. It checks each time, since a boot may switch it.</summary>
public sealed class AIGenStoryEnabler : Component
{
    static bool hasTrackedEntryView;

    [Scene] SceneObject entryButton;

    static AIGenStoryEnabler() => Runtime.OnReset(() => hasTrackedEntryView = false);

    protected override void OnEnable()
    {
        entryButton.SetActive(AIGenStoryConfig.IsEnabled);
        if (!AIGenStoryConfig.IsEnabled || hasTrackedEntryView)
            return;

        hasTrackedEntryView = true;
        EventTrackingHelper.Instance.PushEventAIGenStoryEntryView(
            AIGenStoryHomeEntry.LaunchedFromPush ? "push" : "direct", AIGenStoryConfig.IsComingSoon);
    }
}
