/*
 * Records completed lessons and keeps the current lesson level of each profile. Completion is
 * stored in the lesson table by way of SyncProgressManager, whereas the level is a plain integer
 * in SimpleStorageHelper, so changing one does not touch the other.
 */
using Pivran.Game.Helper;
using Pivran.Game.Model.SyncData;
using Pivran.Game.SyncSystem.Core;

namespace Pivran.Game.SyncSystem.Helpers;

public sealed class SyncLessonHelper : ActivityRecorder<LessonDetailProgress>
{
    static SyncLessonHelper() => Runtime.OnReset(() => Instance = new());

    public static SyncLessonHelper Instance { get; private set; } = new();

    protected override FeatureType FeatureType => FeatureType.Lesson;
    protected override IProgressBook<LessonDetailProgress> Book => SyncProgressManager.Instance.Lessons;

    /// <summary>The caller decides when a lesson is complete; its activities are not counted here.</summary>
    public bool CompleteLesson(string lessonId) => RecordCompletion(lessonId, $"Failed to complete lesson {lessonId}: ");

    public bool IsLessonFullyCompleted(string lessonId) => FetchLessonProgress(lessonId)?.IsCompleted ?? false;

    public List<LessonDetailProgress> GetCompletedLessons() => FetchAllLessonProgress().FindAll(lesson => lesson.IsCompleted);

    /// <summary>The id of a lesson level, not its order.</summary>
    public int GetCurrentLevel() => ReadLevel(SyncPrefsKeys.GetLessonCurrentLevelKey, 1);

    public bool SetCurrentLevel(int level)
    {
        // Without a profile there is no key to write under. Levels start at 1, so
        // SetCurrentLevel(0) returns false and leaves the stored level alone.
        if (!HasProfile || level < 1) return false;

        // The same key function serves GetCurrentLevel, so the two must change together.
        SimpleStorageHelper.SetIntegerForKey(SyncPrefsKeys.GetLessonCurrentLevelKey(GetCurrentProfileId()), level);
        DebugPivran.Log(() => $"Set lesson current level to {level} for profile {GetCurrentProfileId()}");
        return true;
    }

    protected override string Describe(string lessonId) => $"lesson {lessonId}";
}
