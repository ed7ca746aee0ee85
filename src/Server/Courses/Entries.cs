namespace Pivran.Server;

// The members are named like the keys of the bundle's files.

/// <summary>One item of a course.</summary>
public abstract record CourseEntry(int Id, string Name)
{
    /// <summary>The program only asks whether it has changed. Left 0, it becomes a hash of the entry.</summary>
    public int Version { get; init; }
}

/// <summary>An item that stands on a shelf of the home screen.</summary>
public abstract record LibraryEntry(int Id, string Name) : CourseEntry(Id, Name)
{
    public string Description { get; init; } = "";
    public int[] Levels { get; init; } = [];
    public int[] Categories { get; init; } = [];
    public long DatePublish { get; init; }
}

public sealed record CategoryEntry(int Id, string Name, string Thumb = "", int OrderBy = 0) : CourseEntry(Id, Name);

public sealed record AuthorEntry(int Id, string Name, string Type = "") : CourseEntry(Id, Name);

public sealed record LevelGroupEntry(int Id, string Name, LevelEntry[] Levels, string Description = "") : CourseEntry(Id, Name);

public sealed record LevelEntry(int Id, string Name, int OrderBy, string Description = "") : CourseEntry(Id, Name);

public sealed record GameEntry(int Id, string Name, string PathImage = "", string Description = "") : CourseEntry(Id, Name);

public sealed record StoryEntry(int Id, string Name) : LibraryEntry(Id, Name)
{
    /// <summary>The number with which the page files of its bundle begin.</summary>
    public int StoryId { get; init; } = Id;

    public StoryInfo StoryInfo { get; init; } = new();
    public string Thumb { get; init; } = "";
    public int Writent { get; init; }
    public int Illustrated { get; init; }
    public string FileBundle { get; init; } = "";
    public int OrderBy { get; init; }
    public ActivityEntry[] Activity { get; init; } = [];
}

/// <summary>The spoken title, and which player reads the story.</summary>
public sealed record StoryInfo(string Audio = "", int Duration = 0, int Type = StoryInfo.Static, string SyncData = "[]")
{
    public const int Static = 1, Animation = 2, Icon = 3, AI = 4, Video = 5, AnimationSpine = 7;
}

public sealed record LessonEntry(int Id, string Name) : LibraryEntry(Id, Name)
{
    public string Thumb { get; init; } = "";
    public int OrderBy { get; init; }
    public int Type { get; init; } = 1;
    public ActivityEntry[] Activity { get; init; } = [];
}

/// <param name="LessonId">Its owner: a lesson or a story.</param>
public sealed record ActivityEntry(int ActivityId, int LessonId, string Name, int OrderBy)
{
    public int Type => StoryData == null ? 1 : 2;
    public string NameDisplay => Name;
    public int GameMainId { get; init; }
    public int StoryId { get; init; }
    public string UrlDownload { get; init; } = "";
    public string FileSize { get; init; } = "0";
    public int Version { get; init; } = 1;

    /// <summary>The story, where the activity is to read one.</summary>
    public StoryEntry? StoryData { get; init; }
}

/// <param name="Duration">In seconds.</param>
public sealed record VideoEntry(int Id, string Name, string Path = "", int Duration = 0) : LibraryEntry(Id, Name)
{
    public string Thumb { get; init; } = "";
    public Subtitle[] Subtitles { get; init; } = [];
}

public sealed record Subtitle(string Lang, string Path);

/// <param name="Duration">In milliseconds.</param>
public sealed record AudioBookEntry(int Id, string Name, string File = "", int Duration = 0) : LibraryEntry(Id, Name)
{
    public int AudioBookId { get; init; } = Id;
    public string ThumbImage { get; init; } = "";
    public string Size { get; init; } = "0";
    public string Content { get; init; } = "";
}

public sealed record InteractiveVideoEntry(int Id, string Name, int GameId, int SeriesId, string ContentPath)
    : CourseEntry(Id, Name)
{
    public string Thumb { get; init; } = "";
    public int ContentVersion { get; init; } = 1;
    public int Order { get; init; }
    public long DatePublish { get; init; }
}
