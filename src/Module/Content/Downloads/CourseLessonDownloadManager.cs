using Pivran.DataRepository;
using Pivran.Service.Helper;

namespace Pivran.Course;

/// <summary>
/// Downloads lessons. One that the child asked for starts at once, beside any others; those that lie ahead on the map wait in
/// a queue, and are taken one by one while the child waits for none. The index is the caller's own and only handed back.
/// </summary>
public sealed partial class CourseLessonDownloadManager
{
    static readonly TaggedLog queueLog = new("[CourseDownloadManager]");
    static readonly TaggedLog log = new("[LessonDownloadManager]");

    readonly Queue<BackgroundDownloadRequest> backgroundQueue = [];
    readonly List<(int LessonID, int Index)> recentlyCompletedQueue = [];
    readonly List<(int LessonID, int Index)> recentlyFailedOrCanceledQueue = [];
    bool isBackgroundWorkerRunning;

    public event Action<int>? OnDownloadStarted;

    /// <summary>Lesson, index, and progress from 0 to 1.</summary>
    public event Action<int, int, float>? OnDownloadProgress;
    public event Action<int, int>? OnDownloadCompleted;
    public event Action<int, int, string>? OnDownloadFailed;
    public event Action<int>? OnDownloadCanceled;

    internal ActiveDownloads<int> Downloads { get; } = new("lesson");

    /// <summary>A lesson that is under way or queued already stays where it is.</summary>
    /// <param name="data">An <see cref="ActivityDownloadItem"/> or a <see cref="StoryDownloadItem"/> for each activity.</param>
    public void StartDownloadLesson(int lessonID, int index, IReadOnlyList<object?>? data, bool isPriority)
    {
        lock (Downloads.myLock)
        {
            var isActive = Downloads.Find(lessonID) is not null;
            var isQueued = backgroundQueue.Any(queued => queued.LessonID == lessonID);
            if (isActive || isQueued)
            {
                log.Info($"Yêu cầu tải bài học {lessonID} | {isActive} | {isQueued} "
                    + "bị bỏ qua vì đã hoàn thành hoặc đang xử lý.");
            }
            else if (isPriority)
            {
                log.Info($"Bắt đầu tải CHỦ ĐỘNG (song song) cho bài học {lessonID}.");
                var download = Downloads.TryAdd(lessonID, isPriority: true, () => OnDownloadStarted?.Invoke(lessonID))!;
                download.ReportStart();
                RunDownloadProcessAsync(download, index, data).Forget();
            }
            else
            {
                log.Info($"Đã thêm bài học {lessonID} vào hàng đợi NGẦM.");
                backgroundQueue.Enqueue(new(lessonID, index, data));
                TryStartBackgroundWorker();
            }
        }
    }

    /// <summary>The lessons that have completed since the last call, oldest first.</summary>
    public List<(int LessonID, int Index)> DequeueRecentlyCompletedDownloads()
    {
        var completed = Drain(recentlyCompletedQueue);
        if (completed.Count > 0)
            DebugPivran.Log(() => $"DequeueRecentlyCompletedDownloads {completed.Count}");
        return completed;
    }

    public List<(int LessonID, int Index)> DequeueRecentlyFailedOrCanceled() => Drain(recentlyFailedOrCanceledQueue);

    /// <summary>The queued lessons are forgotten without an event; those under way go on.</summary>
    public void ClearBackgroundQueue()
    {
        lock (Downloads.myLock)
        {
            backgroundQueue.Clear();
            isBackgroundWorkerRunning = false;
        }

        queueLog.Info("Clear background download queue and reset worker status.");
    }

    /// <summary>There is nothing to clear: only the database remembers completed lessons.</summary>
    public void ClearSessionDownloadCompelted() =>
        queueLog.Info("Clear session download completed lessons list.");

    List<(int, int)> Drain(List<(int, int)> results)
    {
        lock (Downloads.myLock)
        {
            List<(int, int)> all = [.. results];
            results.Clear();
            return all;
        }
    }

    void TryStartBackgroundWorker()
    {
        lock (Downloads.myLock)
        {
            if (isBackgroundWorkerRunning || backgroundQueue.Count == 0 || Downloads.AnyPriority)
                return;

            isBackgroundWorkerRunning = true;
            log.Info("Worker tải ngầm bắt đầu hoạt động.");
            ProcessBackgroundQueueAsync().Forget();
        }
    }

    async Task ProcessBackgroundQueueAsync()
    {
        while (TakeBackgroundRequest() is var (download, request))
        {
            Log.Guard(OnDownloadStarted, request.LessonID);
            await RunDownloadProcessAsync(download, request.Index, request.Data);
        }
    }

    /// <summary>Null stops the worker; the end of every download tries to start it again.</summary>
    (DownloadInfo<int>, BackgroundDownloadRequest)? TakeBackgroundRequest()
    {
        lock (Downloads.myLock)
        {
            if (Downloads.AnyPriority || !backgroundQueue.TryDequeue(out var request))
            {
                isBackgroundWorkerRunning = false;
                log.Info("Worker tải ngầm tạm dừng.");
                return null;
            }

            log.Info($"Worker bắt đầu xử lý bài học ngầm {request.LessonID}.");
            return (Downloads.TryAdd(request.LessonID, isPriority: false)!, request);
        }
    }

    async Task RunDownloadProcessAsync(DownloadInfo<int> download, int index, IReadOnlyList<object?>? data)
    {
        await Downloads.Run(download, Work,
            error => HandleCancel(download, index, error), error => HandleFail(download, index, error));
        TryStartBackgroundWorker();

        async Task Work(CancellationToken cancel)
        {
            await FetchLesson(download, data, progress => UpdateProgress(download, index, progress), cancel);
            HandleSuccess(download, index);
        }
    }

    void UpdateProgress(DownloadInfo<int> download, int index, float progress)
    {
        lock (Downloads.myLock)
        {
            // The games' progress is posted, so its last value can arrive when the lesson is over.
            if (Downloads.Find(download.Id) != download)
                return;

            Downloads.Update(download, progress);
            Log.Guard(() => OnDownloadProgress?.Invoke(download.Id, index, progress));
        }
    }

    void HandleSuccess(DownloadInfo<int> download, int index)
    {
        lock (Downloads.myLock)
            recentlyCompletedQueue.Add((download.Id, index));
        log.Info($"Tải thành công bài học {download.Id} | {index} | {OnDownloadCompleted is null}.");
        Log.Guard(() => OnDownloadCompleted?.Invoke(download.Id, index));
        download.ReportSuccess();
        DataRepositoryHelper.Instance.UpdateDownloadStatus(ContentType.Lesson, download.Id, true);
    }

    void HandleFail(DownloadInfo<int> download, int index, Exception error)
    {
        NoteTrouble(download, index, error);
        log.Warning($"Tải thất bại bài học {download.Id}. Lỗi: {error.Message}");
        Log.Guard(() => OnDownloadFailed?.Invoke(download.Id, index, error.Message));
        download.ReportFailure();
    }

    void HandleCancel(DownloadInfo<int> download, int index, Exception cancellation)
    {
        NoteTrouble(download, index, cancellation);
        log.Info($"Đã hủy tải bài học {download.Id}.");
        Log.Guard(OnDownloadCanceled, download.Id);
        download.ReportAbandoned();
    }

    void NoteTrouble(DownloadInfo<int> download, int index, Exception error)
    {
        download.ReportLostConnection("lesson", error, isManual: download.IsPriority);
        lock (Downloads.myLock)
            recentlyFailedOrCanceledQueue.Add((download.Id, index));
    }

    sealed record BackgroundDownloadRequest(int LessonID, int Index, IReadOnlyList<object?>? Data);
}
