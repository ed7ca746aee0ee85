namespace Pivran.Support.Download;

using Step = SlotQueue<ItemDownload>.Step;

/// <summary>Fetches files to disk, fifteen at once, and tells the size of remote ones.</summary>
public sealed class DownloadService : ServiceBase, IDownloadService
{
    const int MAX_CONCURRENT_DOWNLOADS = 15;

    readonly SlotQueue<ItemDownload> queue = new(MAX_CONCURRENT_DOWNLOADS, job => new DownloadRun(job).Run(), LogQueue);

    public override int GetServiceID() => (int)SupportSystem.ServiceIDs.DownloadServiceVer2;

    public void DownLoadFile(ItemDownload? itemDownload)
    {
        const string incomplete = "URL or FilePath is null or empty.";
        if (itemDownload?.InfoItem is null)
            DebugPivran.LogError(() => "DownLoadFile: itemDownload or InfoItem is null.");
        else if (!IsComplete(itemDownload.InfoItem))
            Refuse(itemDownload.ErrorCallback, incomplete, log: incomplete);
        else
            queue.Add(itemDownload, itemDownload.IsPriority);
    }

    public void DownLoadListFile(ListItemDownload? listItemDownload)
    {
        if (listItemDownload is not { ListItems: { Count: > 0 } items } list)
        {
            RefuseEmpty(listItemDownload, nameof(DownLoadListFile));
            return;
        }

        if (!items.All(IsComplete))
        {
            Refuse(list.ErrorCallback, "List contains invalid items.",
                log: "DownLoadListFile: One or more InfoItems in the list are invalid (null, or null/empty URL/Path).");
            return;
        }

        var tally = new ListTally(list, items.Count);
        foreach (var item in items.ToArray())
        {
            DownLoadFile(new ItemDownload(item, list.IsPriority,
                successCallback: path => tally.Count(item!.Url!, path, succeeded: true),
                errorCallback: error => tally.Count(item!.Url!, error, succeeded: false)));
        }
    }

    public void CheckSizeFile(ItemDownload? itemDownload)
    {
        if (itemDownload?.InfoItem is not { } item)
            Refuse(itemDownload?.ErrorCallback, "ItemDownload or InfoItem is null.",
                log: "CheckSizeFile: itemDownload or InfoItem is null.");
        else if (itemDownload.SuccessCallback is null)
            Refuse(itemDownload.ErrorCallback, "SuccessCallback is null.", log: "CheckSizeFile: SuccessCallback is null.");
        else
            Answer().Forget();

        async Task Answer()
        {
            var size = await GetFileSizeInternal(item.Url);
            (size is long ? itemDownload.SuccessCallback : itemDownload.ErrorCallback)?.Invoke(size);
        }
    }

    /// <summary>As <see cref="DownLoadListFile"/>, with sizes in place of paths.</summary>
    public void CheckSizeListFile(ListItemDownload? listItemDownload)
    {
        if (listItemDownload is { ListItems: { Count: > 0 } items })
            ProcessListItemsSequentially([.. items], new ListTally(listItemDownload, items.Count)).Forget();
        else
            RefuseEmpty(listItemDownload, nameof(CheckSizeListFile));
    }

    static async Task ProcessListItemsSequentially(InfoItem?[] items, ListTally tally)
    {
        foreach (var item in items)
        {
            if (item is null)
            {
                DebugPivran.LogWarning(() => "CheckSizeListFile: Found a null InfoItem in the list.");
                tally.Count(Guid.NewGuid().ToString(), "Null InfoItem in list.", succeeded: false);
                continue;
            }

            var size = await GetFileSizeInternal(item.Url);
            tally.Count(item.Url ?? "", size, succeeded: size is long);
        }
    }

    /// <summary>The size as a long, or an error text.</summary>
    static async Task<object> GetFileSizeInternal(string? address)
    {
        if (string.IsNullOrEmpty(address))
            return "URL cannot be null or empty.";
        if (!HttpCall.TryParseUrl(address, out var url, out var invalid))
            return invalid;

        var result = await new HttpCall(HttpMethod.Head, url).Send();
        if (result.Response is not { } answer)
        {
            var reason = result.Error is { } error ? $" VANDREL Exception: {error.Message}" : $"Request State: {result.State}";
            return $"Failed to get file size for {address}. Reason: {reason}";
        }

        if (!answer.IsSuccess)
            return $"Server error. Status Code: {answer.Status} - {answer.Reason}";
        if (answer.Headers.GetValueOrDefault("Content-Length") is not { Length: > 0 } length)
            return "Content-Length header not found.";
        return long.TryParse(length, out var size) ? size : "Failed to parse Content-Length header.";
    }

    static bool IsComplete(InfoItem? item) => item is { Url.Length: > 0, Path.Length: > 0 };

    static void RefuseEmpty(ListItemDownload? list, string operation) =>
        Refuse(list?.ErrorCallback, "ListItemDownload or ListItems is null or empty.",
            log: $"{operation}: listItemDownload or ListItems is null or empty.");

    static void Refuse(Action<object>? errorCallback, string reason, string log)
    {
        DebugPivran.LogError(() => log);
        errorCallback?.Invoke(reason);
    }

    static void LogQueue(SlotQueue<ItemDownload>.Change change) => DebugPivran.Log(() =>
    {
        var url = change.Job.InfoItem!.Url;
        var lane = change.Job.IsPriority ? "PRIORITY" : "NORMAL";
        var waiting = $"PrioQ: {change.WaitingPriority}, NormQ: {change.WaitingNormal}";
        return change.Step switch
        {
            Step.Added => $"[Queue] Added to {lane}: {url}. {waiting}",
            Step.Started => $"[Queue] Dequeued from {lane}: {url}. Active: {change.Active}, {waiting}",
            _ => $"[Queue] Download completed for: {url}. Active: {change.Active}, {waiting}",
        };
    });
}
