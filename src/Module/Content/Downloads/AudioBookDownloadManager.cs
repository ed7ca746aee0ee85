using Pivran.Config;
using Pivran.DataRepository;
using Pivran.Manager.Home.Downloaded;
using Pivran.Service.Helper;
using PivranBase.Observer;

namespace Pivran.Course;

/// <summary>
/// Downloads the sound files of audio books, for the host to play. The index is the caller's own and only handed back.
/// </summary>
public sealed class AudioBookDownloadManager : VobliSingleton<AudioBookDownloadManager>
{
    const string Module = "DownloadAudioBook";

    static readonly TaggedLog log = new("[AudioBookDownloadManager]");

    readonly ActiveDownloads<int> downloads = new("audiobook");
    readonly HashSet<int> sessionCompletedDownloads = [];

    public event Action<int>? OnDownloadStarted;

    /// <summary>Audio book, index, and progress from 0 to 1.</summary>
    public event Action<int, int, float>? OnDownloadProgress;

    /// <summary>Audio book, index, and its files on the device.</summary>
    public event Action<int, int, List<string>>? OnDownloadCompleted;
    public event Action<int, string>? OnDownloadFailed;
    public event Action<int>? OnDownloadCanceled;

    /// <summary>Fetches every file anew, also one that is on the device.</summary>
    /// <param name="data">Full addresses.</param>
    /// <param name="isManual">The child asked for it.</param>
    public void StartDownloadAudioBook(int audioBookID, int index, IReadOnlyList<string>? data, bool isPriority, bool isManual)
    {
        if (downloads.TryAdd(audioBookID, isPriority, Announce) is not { } download)
        {
            log.Info($"Yêu cầu tải audio book {audioBookID} bị bỏ qua vì đang được tải.");
            return;
        }

        if (isManual)
            download.ReportStart();
        downloads.Run(download, cancel => RunDownloadProcessAsync(download, index, data, cancel),
            error => HandleCancel(download, error, isManual), error => HandleFail(download, error, isManual)).Forget();

        void Announce()
        {
            Log.Guard(OnDownloadStarted, audioBookID);
            Publish(downloads.Find(audioBookID)!, 0);
        }
    }

    public AudioBookDownloadState GetDownloadState(int audioBookID)
    {
        lock (downloads.myLock)
            return downloads.Find(audioBookID) is { } download
                ? new(download.Status, download.Progress)
                : new(DownloadStatus.None, 0);
    }

    /// <summary>The book counts as cancelled from the next frame on; the file that is under way may still arrive.</summary>
    public void CancelDownload(int audioBookID)
    {
        if (downloads.Cancel(audioBookID))
            log.Info($"Đã gửi yêu cầu hủy cho audio book {audioBookID}.");
    }

    public List<DownloadState> GetAllActiveDownloadStates() =>
        downloads.Select(download => new DownloadState(download.Id, download.Status, download.Progress));

    /// <summary>Whether it was downloaded in this run; the lasting record is in the database.</summary>
    public bool IsAudioBookDownloaded(int audioBookID)
    {
        lock (downloads.myLock)
            return sessionCompletedDownloads.Contains(audioBookID);
    }

    async Task RunDownloadProcessAsync(
        DownloadInfo<int> download, int index, IReadOnlyList<string>? urls, CancellationToken cancel)
    {
        if (urls is not { Count: > 0 })
            throw new ArgumentException(ActiveDownloads<int>.NothingToDownload);

        float totalAudioFiles = urls.Count;
        var paths = new List<string>();
        foreach (var url in urls)
        {
            cancel.ThrowIfCancellationRequested();
            download.Link = url;
            var path = ContentFiles.Named(StaticStorage.AudioBookDownload.AudioFiles, ContentFiles.NameIn(new Uri(url)));
            DebugPivran.Log(() => $"DownloadFileWithCancellationAsync: {url} - {path}");
            var progressBase = paths.Count / totalAudioFiles;
            var progress = Meter.Stretch(progressBase, 1 / totalAudioFiles, Report);
            await DownloadFileWithCancellationAsync(download, url, path, progress, cancel);
            paths.Add(path);
            Report(paths.Count / totalAudioFiles);
        }

        HandleSuccess(download, index, paths);

        void Report(float progress) => UpdateProgress(download, index, progress);
    }

    static async Task DownloadFileWithCancellationAsync(
        DownloadInfo<int> download, string url, string path, Meter progress, CancellationToken cancel)
    {
        try
        {
            await Transfer(download, url, path, progress).WaitAsync(cancel);
        }
        catch (OperationCanceledException)
        {
            // This runs inside CancelDownload, under its lock; the listeners are told outside it.
            await Task.Yield();
            throw;
        }
    }

    /// <summary>
    /// A transfer that fails, even after the book's cancellation, takes the copy of an earlier download with it.
    /// </summary>
    static async Task Transfer(DownloadInfo<int> download, string url, string path, Meter progress)
    {
        try
        {
            await ContentFiles.Fetch(url, path, download.IsPriority, progress);
        }
        catch (Exception) when (!File.Exists(path))
        {
            DataRepositoryHelper.Instance.UpdateDownloadStatus(ContentType.AudioBook, download.Id, false);
            DownloadedDirtyFlags.MarkAudioBookDirty();
            throw;
        }
    }

    void UpdateProgress(DownloadInfo<int> download, int index, float progress)
    {
        // The transfer of a cancelled book goes on. Its reports would show the book as downloading for ever.
        if (download.Status != DownloadStatus.Downloading)
            return;

        downloads.Update(download, progress);
        Log.Guard(() => OnDownloadProgress?.Invoke(download.Id, index, progress));
        Publish(download, progress);
    }

    void HandleSuccess(DownloadInfo<int> download, int index, List<string> paths)
    {
        downloads.Update(download, 1, DownloadStatus.Success);
        lock (downloads.myLock)
            sessionCompletedDownloads.Add(download.Id);
        log.Info($"Tải thành công audio book {download.Id}. Paths: {string.Join(", ", paths)}");
        Log.Guard(() => OnDownloadCompleted?.Invoke(download.Id, index, paths));
        download.ReportSuccess();
        DataRepositoryHelper.Instance.UpdateDownloadStatus(ContentType.AudioBook, download.Id, true);
        DownloadedDirtyFlags.MarkAudioBookDirty();
        Publish(download, 1);
    }

    void HandleFail(DownloadInfo<int> download, Exception error, bool isManual)
    {
        download.ReportLostConnection(Module, error, isManual);
        log.Warning($"Tải thất bại audio book {download.Id}. Lỗi: {error.Message}");
        Log.Guard(() => OnDownloadFailed?.Invoke(download.Id, error.Message));
        download.ReportFailure();
        Publish(download, 0);
        log.Error($"Lỗi nghiêm trọng khi tải audio book {download.Id}: {error.Message}\n{error.StackTrace}");
    }

    void HandleCancel(DownloadInfo<int> download, Exception cancellation, bool isManual)
    {
        download.ReportLostConnection(Module, cancellation, isManual);
        log.Info($"Đã hủy tải audio book {download.Id}.");
        Log.Guard(OnDownloadCanceled, download.Id);
        download.ReportAbandoned();
        Publish(download, 0);
    }

    static void Publish(DownloadInfo<int> download, float progress) =>
        ObserverManager.TriggerEvent(new AudioBookDownloadProgressChannel(download.Id, progress, download.Status));

    public readonly record struct AudioBookDownloadState(DownloadStatus Status, float Progress);
}
