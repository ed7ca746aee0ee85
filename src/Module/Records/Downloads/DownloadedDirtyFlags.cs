namespace Pivran.Manager.Home.Downloaded;

/// <summary>
/// Which lists the Downloaded tab must load again at its next visit. The tab clears a flag when it has done so.
/// </summary>
public static class DownloadedDirtyFlags
{
    static DownloadedDirtyFlags() => Runtime.OnReset(() => IsStoryDirty = IsAudioBookDirty = false);

    public static bool IsStoryDirty { get; set; }
    public static bool IsAudioBookDirty { get; set; }

    public static void MarkStoryDirty() => IsStoryDirty = true;

    public static void MarkAudioBookDirty() => IsAudioBookDirty = true;
}
