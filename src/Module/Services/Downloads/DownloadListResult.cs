namespace Pivran.Support.Download;

public sealed class DownloadListResult
{
    /// <summary>What callers hand back when they had nothing to download.</summary>
    public static DownloadListResult Empty { get; } = new();

    /// <summary>From address to local path.</summary>
    public Dictionary<string, string> SucceededItems { get; } = [];

    /// <summary>From address to error text.</summary>
    public Dictionary<string, string> FailedItems { get; } = [];
}

public sealed class DownloadException(string message) : Exception(message);

public sealed class DownloadListException(string message, DownloadListResult result) : Exception(message)
{
    /// <summary>Tells which items did arrive.</summary>
    public DownloadListResult Result => result;
}
