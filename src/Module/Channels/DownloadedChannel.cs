using Pivran.DataRepository;

namespace Pivran.Course;

/// <summary>An action on the screen of downloaded content.</summary>
public readonly record struct DownloadedChannel(TypeActionInDownloaded TypeActionInDownloaded, object? Data = null);

public enum TypeActionInDownloaded
{
    None,
    ExitDownloaded,
}

/// <summary>The delete mode of that screen was switched.</summary>
public readonly record struct CleanupModeChannel(bool IsOn);

/// <summary>The child has deleted one download.</summary>
public readonly record struct DownloadedItemRemovedEvent(string Id, ContentType ContentType);

/// <summary>The child asks to delete every download of one kind, and is yet to confirm it.</summary>
public readonly record struct DeleteAllDownloadedRequested(ContentType ContentType);
