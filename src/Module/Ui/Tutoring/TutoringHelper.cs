namespace Pivran.Support.Tutoring;

public enum TutoringButtonType
{
    Tutoring,
}

/// <summary>The home from which the tutoring promotion is opened.</summary>
public enum TutoringUtmContentType
{
    HomeScreenStories,
    HomeScreenVideos,
    HomeScreenAudiobooks,
    HomeScreenRoadmap,
    HomeScreenSearch,
    HomeScreenDownload,
}

/// <summary>What the entries to the tutoring promotion share.</summary>
public static class TutoringHelper
{
    /// <summary>Kept up to date by the course manager.</summary>
    public static TutoringUtmContentType UtmContentType { get; set; }

    static TutoringHelper() => Runtime.OnReset(() => UtmContentType = default);
}
