namespace Pivran.Manager.Home.AIStories;

/// <summary>Where the next visit of the home comes from, for its view event.</summary>
public static class AIGenStoryHomeEntry
{
    static string? pendingSource;

    static AIGenStoryHomeEntry() => Runtime.OnReset(() =>
    {
        pendingSource = null;
        LaunchedFromPush = false;
    });

    public static bool LaunchedFromPush { get; set; }

    public static void SetNextSource(string source)
    {
        pendingSource = source;
        LaunchedFromPush |= source == "push";
    }

    public static string ConsumeSource()
    {
        var source = pendingSource ?? "direct";
        pendingSource = null;
        return source;
    }
}
