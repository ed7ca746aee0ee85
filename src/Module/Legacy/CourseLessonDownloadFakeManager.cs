namespace Pivran.Course;

/// <summary>Acts out lesson downloads for trying the map's look. It touches neither network nor disk nor database.</summary>
public sealed class CourseLessonDownloadFakeManager : Component
{
    static readonly TaggedLog log = new("[LessonDownloadManager]");
    static readonly TaggedLog fakeLog = new("[FAKE MODE]");

    readonly ActiveDownloads<int> downloads = new("lesson");

    public event Action<int>? OnDownloadStarted;
    public event Action<int, int, float>? OnDownloadProgress;
    public event Action<int, int>? OnDownloadCompleted;
    public event Action<int, string>? OnDownloadFailed;
    public event Action<int>? OnDownloadCanceled;

    /// <param name="data">One text for each activity; only their number counts.</param>
    /// <param name="duration">Of each half of an activity, in seconds.</param>
    public void StartFakeDownloadLesson(int lessonID, int index, IReadOnlyList<string>? data, float duration, bool isPriority)
    {
        if (downloads.TryAdd(lessonID, isPriority, () => OnDownloadStarted?.Invoke(lessonID)) is not { } download)
        {
            log.Info($"Yêu cầu tải bài học {lessonID} bị bỏ qua vì đang được tải.");
            return;
        }

        downloads.Run(download, cancel => Simulate(download, index, data?.Count ?? 0, duration, cancel),
            _ => HandleCancel(lessonID), error => HandleFail(lessonID, error.Message)).Forget();
    }

    /// <summary>Reports percents from 0 to 100 over that many seconds.</summary>
    public static async Task SimulateProgressAsync(float duration, IProgress<float> progress, CancellationToken cancel)
    {
        for (var elapsed = 0f; elapsed < duration; await Wait.Frame(cancel))
        {
            cancel.ThrowIfCancellationRequested();
            elapsed += Clock.Delta;
            progress.Report(Math.Clamp(elapsed / duration, 0, 1) * 100);
        }

        progress.Report(100);
    }

    protected override void OnDestroy() => downloads.Select(download => download.Id).ForEach(id => downloads.Cancel(id));

    async Task Simulate(DownloadInfo<int> download, int index, int activities, float duration, CancellationToken cancel)
    {
        if (activities == 0)
            throw new ArgumentException(ActiveDownloads<int>.NothingToDownload);

        var half = 0.5f / activities;
        for (var done = 0; done < activities; done++)
        {
            cancel.ThrowIfCancellationRequested();
            fakeLog.Warning($"Bắt đầu giả lập tải Activity {done + 1}/{activities} cho bài học {download.Id}.");
            var start = (float)done / activities;
            await SimulateProgressAsync(duration, Meter.Stretch(start, half, UpdateProgress), cancel);
            await SimulateProgressAsync(duration, Meter.Stretch(start + half, half, UpdateProgress), cancel);
            UpdateProgress((done + 1f) / activities);
        }

        HandleSuccess(download, index);

        void UpdateProgress(float progress)
        {
            downloads.Update(download, progress);
            Log.Guard(() => OnDownloadProgress?.Invoke(download.Id, index, progress));
        }
    }

    void HandleSuccess(DownloadInfo<int> download, int index)
    {
        downloads.Update(download, 1, DownloadStatus.Success);
        log.Info($"Tải thành công bài học {download.Id}.");
        Log.Guard(() => OnDownloadCompleted?.Invoke(download.Id, index));
    }

    void HandleFail(int lessonID, string message)
    {
        log.Warning($"Tải thất bại bài học {lessonID}. Lỗi: {message}");
        OnDownloadFailed?.Invoke(lessonID, message);
    }

    void HandleCancel(int lessonID)
    {
        log.Info($"Đã hủy tải bài học {lessonID}.");
        OnDownloadCanceled?.Invoke(lessonID);
    }
}
