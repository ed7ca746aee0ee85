using Pivran.Event;
using Pivran.Manager.Story.Shared;
using Pivran.Tracking;

namespace Pivran.Course;

// The download button. A download runs on when the child leaves, and its button picks it up again on their return.
public sealed partial class StoryDetailState
{
    readonly CourseStoryDownloadManager storyDownloadManager = new();

    DownloadState? ActiveDownload =>
        storyDownloadManager.GetAllActiveDownloadStates().Where(download => IsShown(download.LessonID))
            .Cast<DownloadState?>().FirstOrDefault();

    bool IsShown(int storyId) => $"{storyId}" == dataStory?.Id;

    void FollowDownloads(CancellationToken visit)
    {
        storyDownloadManager.OnDownloadProgress += HandleProgress;
        storyDownloadManager.OnDownloadCompleted += HandleCompleted;
        storyDownloadManager.OnDownloadFailed += HandleFailed;
        storyDownloadManager.OnDownloadCanceled += HandleCanceled;
        visit.Register(() =>
        {
            storyDownloadManager.OnDownloadProgress -= HandleProgress;
            storyDownloadManager.OnDownloadCompleted -= HandleCompleted;
            storyDownloadManager.OnDownloadFailed -= HandleFailed;
            storyDownloadManager.OnDownloadCanceled -= HandleCanceled;
        });
    }

    void StartDownload(StoryDownloadData request)
    {
        if (!int.TryParse(request.LessonId, out var id))
        {
            detailLog.Error($"Failed to parse lesson ID: {request.LessonId}");
            storyDetail!.DownloadButton.ShowDownloadFailed();
            return;
        }

        if (ActiveDownload is not null)
        {
            detailLog.Info($"Download already in progress for lesson {id}");
            return;
        }

        storyDownloadManager.StartStoryDownload(
            id, request.FileBundle, request.ActivityFileNames, dataStory.StoryType, isPriority: false);
        EventTrackingHelper.Instance.PushEventLearnStoryDownload(EventValue.Source, request.LevelId, request.LessonId);
    }

    void RestoreActiveDownload()
    {
        if (ActiveDownload is not { } download)
            return;

        detailLog.Info($"Restoring active download state for story {download.LessonID} - "
            + $"Status: {download.Status}, Progress: {download.Progress}");
        if (download.Status != DownloadStatus.Downloading)
            return;

        storyDetail!.DownloadButton.SetState(DownloadButtonState.Downloading);
        storyDetail.DownloadButton.UpdateDownloadProgress(download.Progress);
    }

    void HandleProgress(int storyId, float fraction)
    {
        if (IsShown(storyId))
            storyDetail?.DownloadButton.UpdateDownloadProgress(fraction);
    }

    void HandleCompleted(int storyId)
    {
        if (!IsShown(storyId))
            return;

        // The screen may still be loading.
        dataStory.IsDownloaded = true;
        storyDetail?.DownloadButton.SetState(DownloadButtonState.Downloaded);
        ShowTasks(StoryTasks.Read(CurrentStoryHelper, dataStory.Id));
    }

    void HandleFailed(int storyId, string message) => HandleCanceled(storyId);

    void HandleCanceled(int storyId)
    {
        if (IsShown(storyId))
            storyDetail?.DownloadButton.ShowDownloadFailed();
    }
}
