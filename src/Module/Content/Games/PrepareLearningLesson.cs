using Pivran.DataRepository;
using Pivran.UI.Lesson;

namespace Pivran.Course;

/// <summary>The request to open one activity of a lesson. <c>LessonIndex</c> is the lesson's place on the map.</summary>
/// <param name="ActivityIndexSelected">-1 for the activity that the child has come to.</param>
public sealed record PrepareLearningLesson(
    int LessonID, int LessonIndex, int ActivityIndexSelected, LessonActivities LessonActivities)
{
    public PrepareLearningLesson(int lessonId, int lessonIndex, LessonActivities activities, ILessonMap map)
        : this(lessonId, lessonIndex, -1, activities) => MapLessonController = map;

    /// <summary>Only the map's own request carries it.</summary>
    public ILessonMap? MapLessonController { get; }
}
