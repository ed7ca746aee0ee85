using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.Shared;

namespace Pivran.Course;

/// <summary>
/// A go at a story inside a lesson. It moves the lesson on as soon as its last page was reached, lights no flame, and is reported
/// as the lesson's activity.
/// </summary>
public sealed class LessonStoryAttempt(LearningLesson lesson, DataStory story, StoryMode mode)
    : StoryAttempt(story, mode, TYPE_PLAY_STORY.STORY_IN_LESSON)
{
    protected override void StoreReading(int reached, int total)
    {
        if (reached == total)
            LessonActivityResult.Store(lesson);
    }

    protected override void Report(StoryEndData result)
    {
        if (result.Progress != result.Total)
            return;

        LessonActivityResult.Record(lesson);
        LessonActivityResult.Report(lesson, completed: 100, SecondsSpent);
    }
}
