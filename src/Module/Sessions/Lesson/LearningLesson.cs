using Pivran.DataRepository;
using Pivran.Manager.Home.Story;
using Pivran.UI.Lesson;

namespace Pivran.Course;

/// <summary>One running activity of a lesson. A story activity has no game object, and 0 as its game id.</summary>
public sealed record LearningLesson(
    int LessonID, int LessonIndex, List<ActivityItem> ListActivity, int ActivityID, int ActivityIndex,
    SceneObject? GamePlayObject, ILessonMap? MapLessonController, int GameID)
{
    public bool IsLastActivity => ActivityIndex >= ListActivity.Count - 1;
}

/// <summary>A story that is an activity of a lesson.</summary>
public sealed record StoryDetailFromLessonPrepareData(DataStory StoryData, LearningLesson LearningLesson)
    : StoryDetailEntry(StoryData, StateName.LessonPrepareData);
