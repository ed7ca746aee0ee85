namespace Pivran.Course;

/// <summary>How a learning event names the story or lesson that it is about.</summary>
public sealed record ItemEventData(string LevelID, string? CategoryID, string LessonID, string ItemID);
