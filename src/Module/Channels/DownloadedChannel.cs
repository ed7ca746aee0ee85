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
