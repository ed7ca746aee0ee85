namespace Pivran.Manager.Home.Lesson;

/// <summary>
/// A lesson of the mock lists. It shows a lock when either flag is set, but only <c>IsLocked</c> refuses a tap.
/// </summary>
public sealed class DataLesson : DataContentItem
{
    public LessonType Type { get; set; }
    public int Level { get; set; }
    public int OrderInLevel { get; set; }
    public bool IsDownloaded { get; set; }

    /// <summary>From 0 to 1.</summary>
    public float Progress { get; set; }
    public bool IsLock { get; set; }
}

public sealed record DataLessonContentHeader(string Title, int CompletedLessons, int TotalLessons)
    : DataContentHeader<DataLesson>(Title);

public readonly record struct LessonTypeSelectedEvent(LessonType LessonType);

public readonly record struct LessonListBackEvent;
