using Pivran.Course;
using Pivran.Data.UserData;
using Pivran.Support.NativeBridge.Events;
using PivranBase.Observer;

namespace Pivran.Data;

/// <summary>A cache whose items mirror their downloaded flags from the bus. It never writes the database.</summary>
public abstract class DownloadableRepository<TItem>(UserDataManager userDataManager, DownloadStatusResetType kind, string plural)
    : BaseCourseRepository<string, TItem>(userDataManager), EventListener<DownloadStatusResetEvent>
    where TItem : class, IUnique<string>
{
    TaggedLog log => field ??= new($"[{GetType().Name}]");

    public void OnMMEvent(DownloadStatusResetEvent reset)
    {
        if (reset.Type != DownloadStatusResetType.All && reset.Type != kind) return;

        log.Info($"Received download status reset event. Resetting {cache.Count} cached {plural}.");
        foreach (var item in cache.Values) SetDownloaded(item, false);
        log.Info($"Successfully reset download status for all cached {plural}.");
    }

    protected abstract void SetDownloaded(TItem item, bool isDownloaded);

    /// <summary>Only the end of a download counts; a failed or cancelled one clears the flag even if it was set.</summary>
    protected static bool HasEnded(DownloadStatus status) =>
        status is DownloadStatus.Success or DownloadStatus.Failed or DownloadStatus.Canceled;
}
