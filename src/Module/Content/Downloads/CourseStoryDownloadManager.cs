using Pivran.Config;
using Pivran.DataRepository;
using Pivran.Manager.Home.Downloaded;
using Pivran.Manager.Home.Story;
using Pivran.Service.Helper;
using PivranBase.Observer;

namespace Pivran.Course;

using Stories = StaticStorage.StoryDownload;

/// <summary>
/// Downloads a story's bundle, its video, its games and its activities. A video or a game that does not arrive is no failure:
/// it is fetched when it is needed.
/// </summary>
public sealed class CourseStoryDownloadManager
{
    const string Module = "DownloadStory";

    /// <summary>Comes on top of the steps, so a video story without activities runs to 1.1.</summary>
    const float VideoWeight = 0.1f;

    /// <summary>Of each activity's step, the share that stands for the games.</summary>
    const float GameShare = 0.3f;

    static readonly TaggedLog log = new("[StoryDownloadManager]");

    public event Action<int>? OnDownloadStarted;
    public event Action<int, float>? OnDownloadProgress;
    public event Action<int>? OnDownloadCompleted;
    public event Action<int, string>? OnDownloadFailed;
    public event Action<int>? OnDownloadCanceled;

    internal ActiveDownloads<int> Downloads { get; } = new("story");

    /// <param name="lessonID">The story's id.</param>
    /// <param name="mainBundleUrl">Below the stories' base address, as the activities are below theirs.</param>
    public void StartStoryDownload(
        int lessonID, string? mainBundleUrl, IReadOnlyList<string>? activityUrls, StoryType storyType, bool isPriority)
    {
        if (string.IsNullOrEmpty(mainBundleUrl))
        {
            log.Error($"Không thể bắt đầu tải truyện {lessonID} vì mainBundleUrl rỗng hoặc null.");
            OnDownloadFailed?.Invoke(lessonID, "URL của bundle chính không hợp lệ.");
            return;
        }

        if (Downloads.TryAdd(lessonID, isPriority, () => OnDownloadStarted?.Invoke(lessonID)) is not { } download)
        {
            log.Info($"Yêu cầu tải truyện {lessonID} bị bỏ qua vì đang được tải.");
            return;
        }

        download.ReportStart();
        Downloads.Run(download, cancel => RunDownloadProcessAsync(download, mainBundleUrl, activityUrls ?? [], storyType, cancel),
            error => HandleCancel(download, error), error => HandleFail(download, error)).Forget();
    }

    public List<DownloadState> GetAllActiveDownloadStates() =>
        Downloads.Select(download => new DownloadState(download.Id, download.Status, download.Progress));

    async Task RunDownloadProcessAsync(
        DownloadInfo<int> download, string bundleUrl, IReadOnlyList<string> activities, StoryType type, CancellationToken cancel)
    {
        // The bundle is one step, and each activity another.
        var totalSteps = activities.Count + 1f;
        var (gameStepWeight, activityStepWeight) = (GameShare / totalSteps, (1 - GameShare) / totalSteps);

        log.Info($"Bắt đầu tải Main Bundle cho truyện {download.Id}...");
        download.Link = bundleUrl;
        if (type == StoryType.Video && !File.Exists(ContentFiles.For(Stories.Bundles, bundleUrl)))
            VideoStoryBundleHelper.DiscardSavedVideo(download.Id);
        var bundle = await DownloadSingleFileAsync(bundleUrl, download.IsPriority, Meter.Stretch(0, 1 / totalSteps, Report));
        Report(1 / totalSteps);
        if (type == StoryType.Video)
            await FetchVideo(download.Id, bundle, Meter.Stretch(1 / totalSteps, VideoWeight, Report), cancel);
        if (activities.Count > 0)
            await FetchGames(download, new Meter(fraction => Report(1 / totalSteps + fraction * gameStepWeight)), cancel);

        foreach (var (place, activity) in activities.Index())
        {
            cancel.ThrowIfCancellationRequested();
            var progressBase = (place + 1) / totalSteps + gameStepWeight;
            download.Link = activity;
            var folder = await CourseShareDownloadManager.DownloadAndExtractActivityAsync(
                activity, Stories.ZipActivitys, Stories.ExtractActivitys, download.IsPriority,
                Meter.Stretch(progressBase, activityStepWeight / 2, Report), cancel);
            await CourseShareDownloadManager.DownloadWordsForActivityAsync(folder, Stories.Words, download.IsPriority,
                Meter.Stretch(progressBase + activityStepWeight / 2, activityStepWeight / 2, Report), cancel);
            Report((place + 2) / totalSteps);
        }

        if (!File.Exists(bundle))
            throw new IOException("The story was deleted while it was downloading.");
        HandleSuccess(download);

        void Report(float progress) => UpdateProgress(download, progress);
    }

    static async Task<string> DownloadSingleFileAsync(string url, bool isPriority, Meter progress)
    {
        var path = ContentFiles.For(Stories.Bundles, url);
        await ContentFiles.FetchBundle(CourseInstallConfig.DownloadStoryBundleBaseURL + url, path, isPriority, progress);
        return path;
    }

    static async Task FetchVideo(int storyId, string bundle, Meter progress, CancellationToken cancel)
    {
        log.Info($"Detected Video Story. Extracting video for story {storyId}...");
        if (await VideoStoryBundleHelper.ExtractAndSaveVideoAsync(bundle, storyId, progress, cancel) is { } video)
            log.Info($"Video extracted successfully to: {video}");
        else
            log.Warning($"Failed to extract video for story {storyId}");
    }

    static async Task FetchGames(DownloadInfo<int> download, Meter progress, CancellationToken cancel)
    {
        log.Info($"Bắt đầu tải Game Bundles cho lesson {download.Id}...");
        if (!await GameDataDownloadManager.DownloadGamesForStoryAsync(download.Id, download.IsPriority, progress, cancel))
            log.Warning($"Game download thất bại cho lesson {download.Id}, nhưng tiếp tục với activities...");
    }

    void UpdateProgress(DownloadInfo<int> download, float progress)
    {
        // A posted value of the games that came after the end would show the story as downloading for ever.
        if (download.Status != DownloadStatus.Downloading)
            return;

        Downloads.Update(download, progress);
        Log.Guard(() => OnDownloadProgress?.Invoke(download.Id, progress));
        Publish(download, progress);
    }

    void HandleSuccess(DownloadInfo<int> download)
    {
        Downloads.Update(download, 1, DownloadStatus.Success);
        Log.Guard(OnDownloadCompleted, download.Id);
        download.ReportSuccess();
        DataRepositoryHelper.Instance.UpdateDownloadStatus(ContentType.Story, download.Id, true);
        DataRepositoryHelper.Instance.UpdateReadingChallengeStoryDownloadStatus(download.Id, true);
        DownloadedDirtyFlags.MarkStoryDirty();
        Publish(download, 1);
    }

    void HandleFail(DownloadInfo<int> download, Exception error)
    {
        download.ReportLostConnection(Module, error, isManual: true);
        Log.Guard(() => OnDownloadFailed?.Invoke(download.Id, error.Message));
        download.ReportFailure();
        Publish(download, 0);
    }

    void HandleCancel(DownloadInfo<int> download, Exception cancellation)
    {
        download.ReportLostConnection(Module, cancellation, isManual: true);
        Log.Guard(OnDownloadCanceled, download.Id);
        download.ReportAbandoned();
        Publish(download, 0);
    }

    static void Publish(DownloadInfo<int> download, float progress) =>
        ObserverManager.TriggerEvent(new StoryDownloadProgressChannel(download.Id, progress, download.Status));
}
