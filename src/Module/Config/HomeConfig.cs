/*
 * Keeps the chosen home layout and the id of the featured event in memory, and derives the
 * matching screen states from the layout on each read. The setters only store and log, so a screen
 * that is already open has to be changed by its caller.
 */
using Pivran.Course;

namespace Pivran.Config;

public enum HomeUIVersion
{
    Default,
    V2,
}

/// <summary>Which home layout is shown, and so which story home and video home, and which event it features.</summary>
public static class HomeConfig
{
    static readonly TaggedLog log = new("[HomeConfig]");

    static HomeUIVersion currentVersion;

    public static bool IsHomeV2 => currentVersion == HomeUIVersion.V2;
    public static StateName StoryHome => IsHomeV2 ? StateName.HomeStoryV2 : StateName.HomeStory;
    public static StateName VideoHome => IsHomeV2 ? StateName.HomeVideoV2 : StateName.HomeVideo;
    public static string StoryForYouActiveEventId { get; private set; } = "";
    /// <summary>
    /// The comparison is exact and minds upper and lower case: "Look_Back" does not count.
    /// </summary>
    public static bool IsLookBackEventActive => StoryForYouActiveEventId == "look_back";

    static HomeConfig() => Runtime.OnReset(() =>
    {
        currentVersion = HomeUIVersion.Default;
        StoryForYouActiveEventId = "";
    });

    public static void SetCurrentVersion(HomeUIVersion version)
    {
        currentVersion = version;
        log.Info($"Set Home UI version to <color=green>{version}</color>");
    }

    public static void SetStoryForYouActiveEventId(string? eventId)
    {
        // Null is stored as "", which means no event, so readers need no null check.
        StoryForYouActiveEventId = eventId ?? "";
        log.Info($"Set Story For You active event ID to <color=green>{eventId}</color>");
    }
}
