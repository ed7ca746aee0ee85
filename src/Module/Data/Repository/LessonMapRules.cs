using Pivran.UI.Lesson;

namespace Pivran.DataRepository;

/// <summary>Which lessons of a stage are open, and which one the child is on.</summary>
static class LessonMapRules
{
    /// <summary>Up to this stage the child opens lessons one by one; after it all are open.</summary>
    const int LAST_GUIDED_STAGE = 3;

    public static LessonStageData BuildStage(int order, List<MapLessonDataItem> lessons)
    {
        var guided = order <= LAST_GUIDED_STAGE;
        var startMarker = new LessonItemData { IsLock = true };
        List<LessonItemData> items =
        [
            startMarker,
            .. lessons.Select((lesson, i) => new LessonItemData
            {
                Index = i + 1,
                ID = lesson.id,
                LevelID = lesson.levelId,
                CategoryID = lesson.categoryId,
                Progress = lesson.progress,
                Downloaded = lesson.isDownloaded,
                PathSprite = lesson.thumbPath,
                IsLock = guided && lesson.progress <= 0,
            }),
        ];

        // Where all are open it is the first that is not finished, or the hand would show a finished one at every start.
        var current = guided ? FindCurrent(items) : Math.Max(1, items.FindIndex(1, item => item.Progress < 1));

        // A lesson that the course has gained before this one would otherwise stay locked for good.
        foreach (var reached in items.Skip(1).Take(current)) reached.IsLock = false;
        return new() { StageOrder = order, CurrentLessonIndex = current, ListLessonItemData = items };
    }

    /// <summary>The last lesson in progress, else the one after the last finished one, else the first.</summary>
    static int FindCurrent(List<LessonItemData> items)
    {
        var inProgress = items.FindLastIndex(item => item.Progress is > 0 and < 1);
        if (inProgress > 0) return inProgress;

        var finished = items.FindLastIndex(item => !item.IsLock);
        return finished > 0 ? Math.Min(finished + 1, items.Count - 1) : 1;
    }
}
