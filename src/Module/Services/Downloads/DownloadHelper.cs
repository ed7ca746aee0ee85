/*
 * Turns the callbacks of the download service into tasks, for one file or for a list. Each job's
 * success and error callbacks complete a TaskCompletionSource, and the first report decides the
 * outcome. The service is looked up again for each job, and progress goes through Percentages.
 */
using Pivran.Support.Download;
using SupportSystem = Pivran.Support.SupportSystem;

namespace Pivran.Game.Helper;

/// <summary>Downloads as tasks. Progress is a percentage, 0 to 100.</summary>
public sealed class DownloadHelper
{
    DownloadHelper() { }

    public static DownloadHelper Instance { get; } = new();

    static IDownloadService Downloads => SupportSystem.Require<IDownloadService>(SupportSystem.ServiceIDs.DownloadServiceVer2);

    /// <summary>Ends with the path, or with a <see cref="DownloadException"/>.</summary>
    public Task<string> DownloadFileAsync(string? url, string? path, bool isPriority = false, IProgress<float>? progress = null)
    {
        var download = new TaskCompletionSource<string>();
        Downloads.DownLoadFile(new ItemDownload(new InfoItem(url, path), isPriority, Percentages(progress),
            saved => download.TrySetResult((string)saved),
            error => download.TrySetException(new DownloadException((string)error))));
        return download.Task;
    }

    /// <summary>Ends when every item has ended; with a <see cref="DownloadListException"/> if one of them failed.</summary>
    public Task<DownloadListResult> DownloadListAsync(
        IEnumerable<(string url, string path)> items, bool isPriority = false, IProgress<float>? progress = null)
    {
        var files = items.Select(item => new InfoItem(item.url, item.path)).ToList();
        // Hands out the shared Empty result without asking the service.
        if (files.Count == 0)
            return Task.FromResult(DownloadListResult.Empty);

        var download = new TaskCompletionSource<DownloadListResult>();
        // A string as failure means the list was refused as a whole, so the exception carries an
        // empty result. Otherwise the table holds a local path or an error text for each address,
        // and File.Exists tells which: a text naming an existing file counts as arrived.
        Downloads.DownLoadListFile(new ListItemDownload(files, isPriority, Percentages(progress),
            table => download.TrySetResult(Split(table, arrived: _ => true)),
            failure => download.TrySetException(failure is string refusal
                ? new DownloadListException(refusal, new DownloadListResult())
                : new DownloadListException("Một hoặc nhiều file tải thất bại.", Split(failure, File.Exists)))));
        return download.Task;
    }

    static Action<object> Percentages(IProgress<float>? progress) => payload =>
    {
        // Payloads of other types are dropped; DownloadRun, for one, sends a long with the byte
        // count when the size is unknown.
        if (payload is float percentage)
            progress?.Report(percentage);
    };

    static DownloadListResult Split(object table, Func<string, bool> arrived)
    {
        var result = new DownloadListResult();
        foreach (var (url, outcome) in (Dictionary<string, object>)table)
            (arrived((string)outcome) ? result.SucceededItems : result.FailedItems)[url] = (string)outcome;
        return result;
    }
}
