using Pivran.Config;

namespace Pivran.Game.Helper;

/// <summary>Keeps the tutorial video of the generated stories on the device.</summary>
public static class AIGenStoryTutorialVideoDownloadHelper
{
    const string Tag = "[AIGenStoryTutorialVideoDownloadHelper]";

    /// <summary>The local path, or null when the address is of no use or the download failed.</summary>
    public static async Task<string?> DownloadTutorialVideoAsync(string? url)
    {
        if (string.IsNullOrEmpty(url))
        {
            DebugPivran.LogWarning(() => $"{Tag} URL is empty");
            return null;
        }

        var folder = StaticStorage.AIGenStoryTutorial.Videos;
        if (!Files.TryWithin(folder, ExtractFileNameFromUrl(url), out var path))
        {
            DebugPivran.LogError(() => $"{Tag} Cannot extract filename from URL: {url}");
            return null;
        }

        Directory.CreateDirectory(folder);
        if (File.Exists(path))
            DebugPivran.Log(() => $"{Tag} Video already exists: {path}");
        else if (!await Download(url, path))
            return null;

        AIGenStoryConfig.SetTutorialVideoLocalPath(path);
        return path;
    }

    /// <summary>The last segment of the address's path, or an empty text.</summary>
    public static string ExtractFileNameFromUrl(string? url)
    {
        if (string.IsNullOrEmpty(url))
            return "";

        // On some systems "/videos/a.mp4?x" parses as a file's address, query and all.
        if (!url.StartsWith('/') && Uri.TryCreate(url, UriKind.Absolute, out var address))
            return Path.GetFileName(address.LocalPath);

        var name = url.Contains('/') ? url[(url.LastIndexOf('/') + 1)..] : "";
        return name.IndexOf('?') is > 0 and var query ? name[..query] : name;
    }

    static async Task<bool> Download(string url, string path)
    {
        DebugPivran.Log(() => $"{Tag} Downloading video from {url} to {path}");
        try
        {
            await DownloadHelper.Instance.DownloadFileAsync(url, path, isPriority: true);
            DebugPivran.Log(() => $"{Tag} Video downloaded successfully: {path}");
            return true;
        }
        catch (Exception error)
        {
            DebugPivran.LogError(() => $"{Tag} Failed to download video: {error.Message}");
            return false;
        }
    }
}
