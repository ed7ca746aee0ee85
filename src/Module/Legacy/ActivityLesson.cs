namespace Pivran.Course;

/// <summary>A lesson's game together with the archive that it is loaded from.</summary>
public sealed class ActivityLesson
{
    public int LessonID { get; set; }
    public int LevelLesson { get; set; }
    public int ActivityID { get; set; }
    public int GameID { get; set; }
    public string? PathZipGame { get; set; }
    public Action? OnDoneLoadGame { get; set; }
}

/// <summary>A game and the file of the activity that it plays.</summary>
public sealed class InfoDataActivityLesson
{
    public int GameID { get; set; }
    public string? ActivityNameFile { get; set; }
}
