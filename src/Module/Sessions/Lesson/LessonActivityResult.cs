using Pivran.Config;
using Pivran.Event;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Model.EventTracking;
using Pivran.Service.Helper;
using Pivran.Tracking;
using Pivran.UI.Lesson;

namespace Pivran.Course;

/// <summary>What follows on the end of a lesson's activity, be it a game or a story.</summary>
public static class LessonActivityResult
{
    /// <summary>Stores a first completion and shows it on the map. What cannot be stored is not shown.</summary>
    public static void Record(LearningLesson lesson) => ProgressWriter.Store(() => Store(lesson));

    /// <summary>The same, as a step of <see cref="ProgressWriter.Store"/>.</summary>
    public static void Store(LearningLesson lesson)
    {
        var recorder = SyncLessonHelper.Instance;
        var lessonId = $"{lesson.LessonID}";
        if (recorder.IsLessonFullyCompleted(lessonId))
            return;

        // Older versions may have stored the last activity without completing its lesson.
        if (!recorder.IsActivityCompleted(lessonId, lesson.ActivityID) && !recorder.CompleteActivity(lessonId, lesson.ActivityID))
            return;

        var isLessonDone = lesson.IsLastActivity && recorder.CompleteLesson(lessonId);
        ProgressWriter.WhenStored(() => ShowOnMap(lesson, isLessonDone));
    }

    /// <summary>Nothing is sent for a lesson that is not on the map.</summary>
    public static void ReportStart(LearningLesson lesson, int gameId)
    {
        if (lesson.MapLessonController?.GetLessonItemData(lesson.LessonIndex) is not { } node)
            return;

        var item = LessonEvent.GetLessonEventData(node);
        EventTrackingHelper.Instance.PushEventLearnActivityStart(
            EventValue.Source, LessonType.Lessons, item.LevelID, item.CategoryID, item.LessonID, item.ItemID, $"{gameId}",
            lesson.ActivityIndex, $"{lesson.ActivityID}", lesson.ListActivity.Count, contentType: item.ContentType);
    }

    /// <inheritdoc cref="ReportStart"/>
    /// <param name="completed">100, or 0 for a game that was closed.</param>
    public static void Report(LearningLesson lesson, int completed, int timeSpent, Dictionary<int, int>? wordScores = null)
    {
        if (lesson.MapLessonController?.GetLessonItemData(lesson.LessonIndex) is not { } node)
            return;

        var item = LessonEvent.GetLessonEventData(node);
        EventTrackingHelper.Instance.PushEventLearnActivity(
            EventValue.Source, LessonType.Lessons, item.LevelID, item.CategoryID, item.LessonID, item.ItemID, $"{lesson.GameID}",
            lesson.ActivityIndex, completed, LessonEvent.CaculatorSocre(wordScores), $"{lesson.ActivityID}",
            lesson.ListActivity.Count, timeSpent, StaticStorage.CourseInstall.DefaultCourseId, contentType: item.ContentType);
    }

    /// <summary>The request for the activity after this one, or for the first if the lesson has shrunk meanwhile.</summary>
    public static PrepareLearningLesson Next(LearningLesson lesson)
    {
        var activities = DataRepositoryHelper.Instance.GetActivitiesByLessonId(lesson.LessonID);
        var next = lesson.ActivityIndex + 1;
        return new(lesson.LessonID, lesson.LessonIndex, next < activities.activities.Count ? next : 0, activities);
    }

    static void ShowOnMap(LearningLesson lesson, bool isLessonDone)
    {
        // What is stored late may find another stage on the map.
        if (lesson.MapLessonController is not { } map
            || map.GetLessonItemData(lesson.LessonIndex) is not { } node || node.ID != lesson.LessonID)
            return;

        var progress = (lesson.ActivityIndex + 1f) / lesson.ListActivity.Count;
        if (node.Progress < progress)
        {
            node.Progress = progress;
            map.GetLessonItem(lesson.LessonIndex)?.UpdateProgressFillLesson(lesson.LessonID, progress);
        }

        if (isLessonDone)
            UnlockNextLesson(map, lesson.LessonIndex + 1);
    }

    static void UnlockNextLesson(ILessonMap map, int nextIndex)
    {
        var next = map.GetLessonItemData(nextIndex);
        next?.IsLock = false;
        map.GetLessonItem(nextIndex)?.SetUnlock();
        map.SetButtonPreAndNext(next, nextIndex);
        map.SetPosXCurrentLesson();

        // What is stored late may find the child on the map.
        map.RefreshActiveCellViews();
    }
}
