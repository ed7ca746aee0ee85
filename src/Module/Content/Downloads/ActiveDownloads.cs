namespace Pivran.Course;

/// <summary>What all download managers have in common: one entry for each item, whose work ends in exactly one way.</summary>
/// <param name="contentType">What the host's operation tracking calls the items.</param>
sealed class ActiveDownloads<TId>(string contentType) where TId : notnull
{
    public const string NothingToDownload = "Dữ liệu tải xuống không hợp lệ hoặc rỗng.";

    readonly Dictionary<TId, DownloadInfo<TId>> activeDownloads = [];

    /// <summary>Guards the entries and the manager's own fields. Re-entrant, so a listener may ask its manager.</summary>
    public Lock myLock { get; } = new();

    public bool AnyPriority
    {
        get
        {
            lock (myLock)
                return activeDownloads.Values.Any(download => download.IsPriority);
        }
    }

    public DownloadInfo<TId>? Find(TId id)
    {
        lock (myLock)
            return activeDownloads.GetValueOrDefault(id);
    }

    public List<T> Select<T>(Func<DownloadInfo<TId>, T> snapshot)
    {
        lock (myLock)
            return [.. activeDownloads.Values.Select(snapshot)];
    }

    /// <summary>The new entry, or null when the item has one already. The announcement is made under the lock.</summary>
    public DownloadInfo<TId>? TryAdd(TId id, bool isPriority, Action? announce = null)
    {
        lock (myLock)
        {
            if (activeDownloads.ContainsKey(id))
                return null;

            var download = activeDownloads[id] = new(id, contentType, isPriority);
            Log.Guard(announce);
            return download;
        }
    }

    /// <summary>False when the item is not being downloaded.</summary>
    public bool Cancel(TId id)
    {
        lock (myLock)
        {
            var download = Find(id);
            download?.Cts.Cancel();
            return download is not null;
        }
    }

    public void Update(DownloadInfo<TId> download, float progress, DownloadStatus status = DownloadStatus.Downloading)
    {
        lock (myLock)
        {
            download.Progress = progress;
            download.Status = status;
        }
    }

    /// <summary>
    /// Runs the work, whose last act is to tell its success. However it ends, the item can then be asked for again.
    /// </summary>
    public async Task Run(
        DownloadInfo<TId> download, Func<CancellationToken, Task> work,
        Action<Exception> handleCancel, Action<Exception> handleFail)
    {
        try
        {
            await work(download.Cts.Token);
        }
        catch (OperationCanceledException cancellation)
        {
            Update(download, download.Progress, DownloadStatus.Canceled);
            handleCancel(cancellation);
        }
        catch (Exception error)
        {
            Update(download, download.Progress, DownloadStatus.Failed);
            handleFail(error);
        }
        finally
        {
            CleanupAfterDownload(download);
        }
    }

    void CleanupAfterDownload(DownloadInfo<TId> download)
    {
        lock (myLock)
        {
            download.Cts.Dispose();
            activeDownloads.Remove(download.Id);
        }
    }
}
