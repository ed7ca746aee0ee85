/*
 * Links the lesson map to the download manager: it starts downloads, shows their progress and
 * keeps each lesson's Downloaded mark in step with the results. A tapped lesson that is not ready
 * goes through DownloadNow into awaitedLesson, and HandleCompleted enters it when it has come. The
 * handlers are attached only while the state is visited; results that end meanwhile are queued in
 * the manager until ApplyEndedDownloads takes them out. Results are matched by lesson ID as well
 * as index, because the map may have changed since the download began.
 */
using Pivran.DataRepository;
using Pivran.Manager.Home.Story;
using Pivran.Support;
using Pivran.Support.NativeBridge.Events;
using Pivran.UI.Lesson;
using PivranBase.Observer;

namespace Pivran.Course;

// Downloads run on while the child is elsewhere; the map catches up with them on the return.
public sealed partial class HomeLessonState : EventListener<DownloadStatusResetEvent>
{
    /// <summary>
    /// Opening the lesson at index 4 therefore looks at 5, 6 and 7.
    /// </summary>
    const int LessonsFetchedAhead = 3;

    readonly CourseLessonDownloadManager downloadManager = new();

    /// <summary>The lesson that was tapped last and is still downloading. It opens by itself when it has come.</summary>
    LessonItemData? awaitedLesson;

    public void OnMMEvent(DownloadStatusResetEvent reset)
    {
        if (reset.Type is not (DownloadStatusResetType.Lesson or DownloadStatusResetType.All))
            return;

        downloadManager.ClearSessionDownloadCompelted();
        downloadManager.ClearBackgroundQueue();
        // A completed entry left in the queue would set its lesson back to downloaded at the next
        // ApplyEndedDownloads.
        DropEndedDownloads();
        // Without a map the comparison with null is false, so the loop does not run.
        for (var index = 0; index < Map?.GetTotalLessonCount(); index++)
            Map.GetLessonItemData(index)!.Downloaded = false;
        Map?.RefreshActiveCellViews();
    }

    /// <summary>One for each activity that has something to download.</summary>
    static List<object?> DownloadItemsOf(LessonItemData lesson) =>
    [
        .. from activity in Repository.GetActivitiesByLessonId(lesson.ID).activities
        where activity.downloadPath.Length > 0
        select activity.GetStoryData() is { } story
            ? new StoryDownloadItem(activity.id, story.StoryId, story.FileBundle, (StoryType)(story.StoryInfo?.Type ?? 0))
            : (object)new ActivityDownloadItem(activity.id, activity.downloadPath),
    ];

    /// <summary>
    /// Each call needs its IgnoreDownloads before the next one, or every handler would run twice
    /// for one event.
    /// </summary>
    void FollowDownloads()
    {
        downloadManager.OnDownloadProgress += HandleProgress;
        downloadManager.OnDownloadCompleted += HandleCompleted;
        downloadManager.OnDownloadFailed += HandleFailed;
    }

    void IgnoreDownloads()
    {
        downloadManager.OnDownloadProgress -= HandleProgress;
        downloadManager.OnDownloadCompleted -= HandleCompleted;
        downloadManager.OnDownloadFailed -= HandleFailed;
    }

    /// <summary>A lesson whose story has gone from the device no longer counts as downloaded.</summary>
    bool IsReady(LessonItemData lesson)
    {
        // The list pattern fails for an empty result, so the lesson keeps its mark when nothing is
        // missing. Otherwise the first missing file is taken for the log.
        if (!lesson.Downloaded || LessonStoryFilesValidator.GetMissingFiles(DownloadItemsOf(lesson)) is not [var missing, ..])
            return lesson.Downloaded;

        log.Warning($"Lesson {lesson.ID} lacks {missing}, downloading it again");
        // Both the stored status and the mark on the map are taken back, so that a rebuilt map
        // does not show the lesson as downloaded again.
        Repository.UpdateDownloadStatus(ContentType.Lesson, lesson.ID, false);
        ShowDownloaded(lesson.ID, lesson.Index, false);
        return false;
    }

    void DownloadNow(LessonItemData lesson)
    {
        // A later tap replaces the earlier one, whose download goes on but no longer opens the
        // lesson. It is set before the start, so that even an immediate completion finds it.
        awaitedLesson = lesson;
        downloadManager.StartDownloadLesson(lesson.ID, lesson.Index, DownloadItemsOf(lesson), isPriority: true);
    }

    void DownloadLessonsAfter(LessonItemData opened)
    {
        // On a map of 10 lessons, opening index 8 gives min(11, 9) = 9, so only index 9 is looked
        // at. Opening index 9 gives an empty range.
        var last = Math.Min(opened.Index + LessonsFetchedAhead, Map!.GetTotalLessonCount() - 1);
        for (var index = opened.Index + 1; index <= last; index++)
            if (Map.GetLessonItemData(index) is { Downloaded: false } lesson)
                downloadManager.StartDownloadLesson(lesson.ID, index, DownloadItemsOf(lesson), isPriority: false);
    }

    void HandleProgress(int lessonId, int index, float progress)
    {
        if (FindOnMap(lessonId, index) is not null)
            Map!.GetLessonItem(index)?.UpdateProgressFillDownload(lessonId, progress);
    }

    void HandleCompleted(int lessonId, int index)
    {
        // The mark is applied first, so the node already shows as downloaded when Zur flies in.
        ApplyEndedDownloads();
        // The awaited lesson is taken before the other two checks. If it is out of view or a popup
        // is open, it stays downloaded but must be tapped again.
        if (TakeAwaited(lessonId) is { } lesson && Map!.IsInView(index) && !PopupHelper.Instance.IsBusy())
            Enter(lesson);
    }

    void HandleFailed(int lessonId, int index, string message)
    {
        // Only the lesson that the child waits for brings up a popup; one fetched ahead fails with
        // no more than a reset node.
        ApplyEndedDownloads();
        if (TakeAwaited(lessonId) is not null)
            PopupOpenFailure.Show(OpenFailure.LessonNotAvailable);
    }

    /// <summary>
    /// Hands the lesson out once and forgets it, so a repeated event for the same ID opens nothing.
    /// Another lesson's event leaves it waiting.
    /// </summary>
    LessonItemData? TakeAwaited(int lessonId)
    {
        if (awaitedLesson is not { } lesson || lesson.ID != lessonId)
            return null;

        awaitedLesson = null;
        return lesson;
    }

    void ApplyEndedDownloads()
    {
        // Failures go first, so a lesson that is in both queues ends as downloaded.
        foreach (var (lessonId, index) in downloadManager.DequeueRecentlyFailedOrCanceled())
            ShowDownloaded(lessonId, index, false);
        foreach (var (lessonId, index) in downloadManager.DequeueRecentlyCompletedDownloads())
            ShowDownloaded(lessonId, index, true);
    }

    /// <summary>For when the database knows better.</summary>
    void DropEndedDownloads()
    {
        downloadManager.DequeueRecentlyFailedOrCanceled();
        downloadManager.DequeueRecentlyCompletedDownloads();
    }

    void ShowDownloaded(int lessonId, int index, bool isDownloaded)
    {
        if (FindOnMap(lessonId, index) is not { } lesson)
            return;

        // The data is changed even when no node is there to update, so a later cell refresh can
        // still draw the right state.
        lesson.Downloaded = isDownloaded;
        var node = Map!.GetLessonItem(index);
        if (isDownloaded)
            node?.UpdateUIDownloadComplete();
        else
            node?.ResetStateDownload();
    }
}
