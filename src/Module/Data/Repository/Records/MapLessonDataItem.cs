namespace Pivran.DataRepository;

public sealed class MapLessonDataItem
{
    public int id { get; set; }
    public int levelId { get; set; }
    public int categoryId { get; set; }

    /// <summary>From 0 to 1.</summary>
    public float progress { get; set; }
    public bool isDownloaded { get; set; }
    public string thumbPath { get; set; } = "";
}

public sealed class LevelProgressInfo
{
    public int levelId { get; set; }
    public int orderBy { get; set; }
    public int completedLessonCount { get; set; }
    public int totalLessonCount { get; set; }
}
