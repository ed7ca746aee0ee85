/*
 * Fetches an AI story's zip, unpacks it and tells the managers that asked for it how it went.
 * StartDownload checks the story and calls Join, which either makes an entry in the shared
 * Downloads or adds the manager to the audience of the one under way. Only a new entry starts Run,
 * which passes through Fetch and ends in HandleSuccess, HandleFail or HandleCancel. The audiences
 * are static and guarded by Downloads.myLock, while the events belong to each manager.
 */
using Pivran.Config;
using Pivran.Model;

namespace Pivran.Course;

/// <summary>
/// Downloads an AI story and unpacks it into a folder named after its id. Each detail screen has a manager of its own,
/// but a story is fetched only once at a time: a manager that asks for one under way hears the rest of that download.
/// </summary>
public sealed class AIGenStoryDownloadManager
{
    /// <summary>
    /// Marks on one scale from 0 to 1: the transfer ends at 0.7, unpacking lies between 0.8 and
    /// 0.95, and HandleSuccess sets 1. HandleFail reads the stage of a failure from them, so their
    /// order matters.
    /// </summary>
    const float DownloadEnd = 0.7f, FileComplete = 0.75f, UnpackStart = 0.8f, UnpackEnd = 0.95f;

    static readonly TaggedLog log = new("[AIGenStoryDownloadManager]");

    /// <summary>For each story under way, the managers that asked for it.</summary>
    static readonly Dictionary<string, List<AIGenStoryDownloadManager>> audiences = [];

    static AIGenStoryDownloadManager() => Runtime.OnReset(() =>
    {
        // Both are emptied together: Join expects an audience for each story that Downloads still
        // holds, and the lookup would throw without one.
        Downloads = new("ai_story");
        audiences.Clear();
    });

    public event Action<string>? OnDownloadStarted;
    public event Action<string, float>? OnDownloadProgress;

    /// <summary>The story's id and its folder.</summary>
    public event Action<string, string>? OnDownloadCompleted;
    public event Action<string, string>? OnDownloadFailed;
    public event Action<string>? OnDownloadCanceled;

    internal static ActiveDownloads<string> Downloads { get; private set; } = new("ai_story");

    public void StartDownload(AIGenStory? story, bool isPriority)
    {
        if (story is not { Id: { Length: > 0 } id })
        {
            log.Error($"Cannot start download: {(story is null ? "story is null" : "story.Id is null or empty")}.");
            return;
        }

        // This failure has an id to report, unlike the one above, which is only logged. It reaches
        // this manager alone, since no entry or audience exists yet.
        if (story.StoryUrl is not { Length: > 0 } url)
        {
            log.Error($"Cannot start download for story {id}: StoryUrl is null or empty.");
            OnDownloadFailed?.Invoke(id, "StoryUrl is null or empty.");
            return;
        }

        if (Join(id, isPriority) is not { } download)
        {
            log.Info($"Download for story {id} is already in progress.");
            return;
        }

        // Only the manager that made the entry gets here, so a download with several listeners is
        // reported and run once.
        download.ReportStart();
        Run(download, url).Forget();
    }

    /// <summary>The new entry, or null when the story is under way already.</summary>
    DownloadInfo<string>? Join(string id, bool isPriority)
    {
        lock (Downloads.myLock)
        {
            // The entry and its audience are made under one lock, so another manager cannot find
            // the story under way before its audience exists.
            var download = Downloads.TryAdd(id, isPriority);
            if (download is not null)
                audiences[id] = [];
            // A manager that asks twice is listed once, so its listeners do not hear each event
            // twice.
            if (!audiences[id].Contains(this))
            {
                audiences[id].Add(this);
                Log.Guard(OnDownloadStarted, id);
            }

            return download;
        }
    }

    static async Task Run(DownloadInfo<string> download, string url)
    {
        // HandleSuccess runs inside the work itself, so an exception from a listener ends the
        // download as a failed one.
        await Downloads.Run(download, async cancel => HandleSuccess(download, await Fetch(download, url, cancel)),
            _ => HandleCancel(download), error => HandleFail(download, error.Message));
        // The audience goes last, because the handlers above still look it up.
        lock (Downloads.myLock)
            audiences.Remove(download.Id);
    }

    static async Task<string> Fetch(DownloadInfo<string> download, string url, CancellationToken cancel)
    {
        var id = download.Id;
        var root = StaticStorage.StoryDownload.GenStoryZips;
        var folder = ContentFiles.Named(root, id);
        // An address ending in "/tale.zip" is saved as "tale.zip". One ending in "/tale.zip?v=2"
        // does not end in ".zip", so the file is named after the story's id, as is one whose name
        // TryNamed refuses.
        var lastSegment = url[(url.LastIndexOf('/') + 1)..];
        var isZipName = lastSegment.EndsWith(".zip", StringComparison.OrdinalIgnoreCase);
        var zipPath = isZipName && ContentFiles.TryNamed(root, lastSegment, out var named) ? named : folder + ".zip";
        log.Info($"Starting download for story {id}...");
        log.Info($"Zip will be saved to: {zipPath}");
        log.Info($"Extract folder: {folder}");

        // The addresses of two stories may end alike.
        using var fileLock = await FileLock.Acquire(zipPath, folder);
        try
        {
            var progress = Meter.Stretch(0, DownloadEnd, fraction => UpdateProgress(download, fraction));
            await ContentFiles.Fetch(url, zipPath, download.IsPriority, progress);
            // The transfer is not handed the token, so a cancellation is checked here, before
            // unpacking touches the folder.
            cancel.ThrowIfCancellationRequested();
            log.Info($"Download completed for story {id}. Starting extraction...");
            UpdateProgress(download, FileComplete);

            // Only the log line depends on this check; the folder goes to ContentFiles.Unpack as
            // it stands.
            if (Directory.Exists(folder))
                log.Info($"Deleting existing folder: {folder}");
            UpdateProgress(download, UnpackStart);
            log.Info($"Extracting zip to: {folder}");
            await ContentFiles.Unpack(zipPath, folder, cancel);
            log.Info($"Extraction completed for story {id}.");
            UpdateProgress(download, UnpackEnd);

            log.Info($"Deleting zip file: {zipPath}");
            File.Delete(zipPath);
            return folder;
        }
        catch (Exception error)
        {
            // The file lock is still held here, so another download that uses the same zip path
            // cannot lose its file. Rethrowing lets Downloads.Run tell a cancellation from a
            // failure.
            DeleteLeftZip(zipPath, after: error is OperationCanceledException ? "cancel" : "error");
            throw;
        }
    }

    static void DeleteLeftZip(string zipPath, string after)
    {
        try
        {
            if (File.Exists(zipPath))
                File.Delete(zipPath);
        }
        catch (Exception error)
        {
            // The error is swallowed so that the one that ended the download reaches the caller
            // instead.
            log.Warning($"Failed to delete zip after {after}: {error.Message}");
        }
    }

    static void UpdateProgress(DownloadInfo<string> download, float progress)
    {
        Downloads.Update(download, progress);
        Tell(download, manager => manager.OnDownloadProgress?.Invoke(download.Id, progress));
    }

    /// <summary>A screen that cannot take the story over fails the download, so its listeners are not guarded.</summary>
    static void HandleSuccess(DownloadInfo<string> download, string folder)
    {
        Downloads.Update(download, 1, DownloadStatus.Success);
        log.Info($"Download completed successfully for story {download.Id}.");
        AudienceOf(download).ForEach(manager => manager.OnDownloadCompleted?.Invoke(download.Id, folder));
        // Comes after the listeners, so a download that one of them fails is not reported as a
        // success first.
        download.ReportSuccess();
    }

    static void HandleFail(DownloadInfo<string> download, string message)
    {
        log.Error($"Download failed for story {download.Id}: {message}");
        Tell(download, manager => manager.OnDownloadFailed?.Invoke(download.Id, message));
        // A failure at 0.4 is reported as "download", one at 0.8 as "extract". A listener that
        // throws in HandleSuccess also counts as "extract", since progress is then 1.
        download.ReportFailure(download.Progress < DownloadEnd ? "download" : "extract");
    }

    static void HandleCancel(DownloadInfo<string> download)
    {
        log.Info($"Download canceled for story {download.Id}.");
        Tell(download, manager => manager.OnDownloadCanceled?.Invoke(download.Id));
        download.ReportAbandoned();
    }

    /// <summary>
    /// Each manager is guarded on its own, so an exception from one does not keep the rest from
    /// hearing.
    /// </summary>
    static void Tell(DownloadInfo<string> download, Action<AIGenStoryDownloadManager> raise) =>
        AudienceOf(download).ForEach(manager => Log.Guard(raise, manager));

    static List<AIGenStoryDownloadManager> AudienceOf(DownloadInfo<string> download)
    {
        // The copy lets listeners run outside the lock while Join adds managers. One that joins
        // during a round hears from the next round on.
        lock (Downloads.myLock)
            return [.. audiences[download.Id]];
    }
}
