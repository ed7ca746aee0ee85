using PivranBase.Observer;

namespace Pivran.Manager.Home;

public enum AIGenStoryTab { MyStories, Featured }

public readonly record struct AIGenStoryCleanupModeChannel(bool IsOn);

public readonly record struct AIGenStorySelectedCountChangedChannel(int Count);

/// <summary>The child has confirmed a deletion. The list answers with what is selected.</summary>
public readonly record struct AIGenStoryDeleteSelectedRequestChannel;

public readonly record struct AIGenStoryDeleteSelectedRequestedChannel(IReadOnlyList<string> SelectedIds);

public readonly record struct AIGenStoryTabSelectRequestChannel(AIGenStoryTab Tab);

public readonly record struct AIGenStoryTabStateChangedChannel;

public readonly record struct AIGenStoryReadChannel(string StoryId);

public readonly record struct AIGenStoryTutorialVideoClosedChannel;

/// <summary>Which tab the home shows, for the widgets around its list.</summary>
public static class AIGenStoryTabState
{
    static AIGenStoryTabState() => Runtime.OnReset(() =>
    {
        CurrentTab = AIGenStoryTab.MyStories;
        IsMyStoriesTabVisible = false;
    });

    public static AIGenStoryTab CurrentTab { get; private set; }

    public static bool IsMyStoriesTabVisible { get; private set; }

    /// <summary>Stories are made from the child's own tab, or from the featured one while there is no other.</summary>
    public static bool OffersCreation => CurrentTab == AIGenStoryTab.MyStories || !IsMyStoriesTabVisible;

    public static void Set(AIGenStoryTab currentTab, bool isMyStoriesTabVisible)
    {
        CurrentTab = currentTab;
        IsMyStoriesTabVisible = isMyStoriesTabVisible;
        ObserverManager.TriggerEvent(new AIGenStoryTabStateChangedChannel());
    }
}
