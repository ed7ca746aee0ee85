using Pivran.Model.EventTracking;

namespace Pivran.Course;

/// <summary>How a learning event names the story or lesson that it is about.</summary>
public sealed record ItemEventData(ContentType ContentType, string LevelID, string? CategoryID, string LessonID, string ItemID);
