namespace Pivran.Config;

/// <summary>Whether children can make stories with AI, and the video that shows how.</summary>
public static class AIGenStoryConfig
{
    static readonly TaggedLog log = new("[AIGenStoryConfig]");

    public static bool IsEnabled { get; private set; }

    /// <summary>The feature is announced, but creating is not offered yet.</summary>
    public static bool IsComingSoon { get; private set; }
    public static string? TutorialVideoUrl { get; private set; } = "";
    public static string? TutorialVideoLocalPath { get; private set; } = "";

    static AIGenStoryConfig() => Runtime.OnReset(() =>
    {
        IsEnabled = false;
        IsComingSoon = false;
        TutorialVideoUrl = "";
        TutorialVideoLocalPath = "";
    });

    public static void SetIsEnabled(bool isEnabled) => IsEnabled = Logged("Is Enabled", isEnabled);
    public static void SetIsComingSoon(bool isComingSoon) => IsComingSoon = Logged("Is Coming Soon", isComingSoon);
    public static void SetTutorialVideoUrl(string? url) => TutorialVideoUrl = Logged("Tutorial Video URL", url);
    public static void SetTutorialVideoLocalPath(string? path) =>
        TutorialVideoLocalPath = Logged("Tutorial Video Local Path", path);

    static T Logged<T>(string setting, T value)
    {
        log.Info($"Set {setting} to <color=green>{value}</color>");
        return value;
    }
}
