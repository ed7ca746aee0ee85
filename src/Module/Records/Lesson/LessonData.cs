namespace Pivran.Course;

/// <summary>The lesson that was tapped on the map. <c>Index</c> is its place there.</summary>
public sealed record LessonData(int ID = -1, int Index = -1, bool IsDownloaded = false);
