namespace Pivran.DataRepository;

/// <summary>What the rows of stories, audio books and videos have in common, as one child sees them.</summary>
public abstract class HomeItem
{
    public int id { get; set; }
    public string title { get; set; } = "";
    public string thumbPath { get; set; } = "";
    public long timePublic { get; set; }
    public bool isCompleted { get; set; }

    /// <summary>Published in the last seven days, and not finished by the child.</summary>
    public bool isNew { get; set; }
    public bool isDownloaded { get; set; }
}

public sealed class StoryItem : HomeItem
{
    public int storyId { get; set; }
    public int levelId { get; set; }
    public string authorName { get; set; } = "";
    public string illustratedBy { get; set; } = "";
    public int storyType { get; set; }
    public string fileBundle { get; set; } = "";
    public string titleAudioPath { get; set; } = "";
    public bool isFavorite { get; set; }
    public string syncData { get; set; } = "";
}

public sealed class AudioBookItem : HomeItem
{
    public int duration { get; set; }
    public int levelId { get; set; }
    public int categoryId { get; set; }
    public int audioBookId { get; set; }
    public string audioPath { get; set; } = "";
    public string content { get; set; } = "";
    public bool isFavorite { get; set; }
}

public sealed class VideoItem : HomeItem
{
    public int duration { get; set; }
    public string videoPath { get; set; } = "";
    public string? subtitlesJson { get; set; }
}
