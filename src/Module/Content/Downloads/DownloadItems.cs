using Pivran.Manager.Home.Story;

namespace Pivran.Course;

public enum ActivityDownloadType { Normal = 1, Story = 2 }

/// <summary>
/// A game activity in a lesson's download list. The path is that of its zip, below the activities' base address.
/// </summary>
public sealed record ActivityDownloadItem(int ActivityId, string DownloadPath)
{
    public ActivityDownloadType Type => ActivityDownloadType.Normal;
}

/// <summary>A story activity in a lesson's download list. The bundle's path lies below the stories' base address.</summary>
public sealed record StoryDownloadItem(int ActivityId, int StoryId, string? FileBundle, StoryType StoryType = 0)
{
    public ActivityDownloadType Type => ActivityDownloadType.Story;
}

/// <summary>An active download at one moment. Stories and audio books put their own ids in <paramref name="LessonID"/>.</summary>
public readonly record struct DownloadState(int LessonID, DownloadStatus Status, float Progress);

/// <summary>A whole request for a lesson, with its callbacks.</summary>
public sealed record LessonItemDownload(int LessonID, List<ActivityItemDownload> ActivitiesDownload, bool IsPriority)
{
    public Action<int, float>? OnProgress { get; init; }
    public Action<int>? OnFail { get; init; }
    public Action<int>? OnComplete { get; init; }
}

public sealed record ActivityItemDownload(int GameID, string GameZipUrl);
