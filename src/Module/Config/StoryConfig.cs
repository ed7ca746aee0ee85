namespace Pivran.Config;

/// <summary>When a story counts as completed, and whether it opens with the new transition.</summary>
public static class StoryConfig
{
    static readonly TaggedLog log = new("[StoryConfig]");

    static bool remoteTransection;

    /// <summary>The share of the narration, in percent, that a child must have heard.</summary>
    public static int CompleteStoryPercentageThreshold { get; private set; }

    /// <summary>What holds for the story now being opened.</summary>
    public static bool StoryNewTransection { get; private set; }

    static StoryConfig() => Runtime.OnReset(() =>
    {
        CompleteStoryPercentageThreshold = 0;
        remoteTransection = false;
        StoryNewTransection = false;
    });

    public static void SetCompleteStoryPercentageThreshold(int percent)
    {
        CompleteStoryPercentageThreshold = percent;
        log.Info($"Set complete story percentage threshold to <color=green>{percent}</color>");
    }

    public static void SetStoryNewTransection(bool isOn)
    {
        StoryNewTransection = remoteTransection = isOn;
        log.Info($"Set story mew transection to <color=green>{isOn}</color>");
    }

    /// <summary>A story inside a lesson never plays the new transition.</summary>
    public static void SetConfigLesson() => StoryNewTransection = false;

    public static void SetConfigStory() => StoryNewTransection = remoteTransection;
}
