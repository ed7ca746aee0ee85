namespace Pivran.Support.Download;

/// <summary>One file: where it comes from and the full path that it goes to.</summary>
public sealed record InfoItem(string? Url, string? Path);

/// <summary>One job. What the callbacks get is told at each operation of <see cref="IDownloadService"/>.</summary>
public sealed class ItemDownload(
    InfoItem? infoItem,
    bool isPriority,
    Action<object>? progressCallback = null,
    Action<object>? successCallback = null,
    Action<object>? errorCallback = null)
{
    public InfoItem? InfoItem => infoItem;

    public bool IsPriority => isPriority;

    public Action<object>? ProgressCallback => progressCallback;

    public Action<object>? SuccessCallback => successCallback;

    public Action<object>? ErrorCallback => errorCallback;

    /// <summary>UTC ticks at creation: the reported duration includes the wait in the queue.</summary>
    internal long StartTimestamp { get; } = Clock.UtcNow.Ticks;

    internal int RetryCount { get; set; }

    internal long FileSize { get; set; }
}

public sealed record ListItemDownload(
    IReadOnlyList<InfoItem?>? ListItems,
    bool IsPriority,
    Action<object>? ProgressCallback = null,
    Action<object>? SuccessCallback = null,
    Action<object>? ErrorCallback = null);
