using Pivran.Config;

namespace Pivran.Game.Helper;

/// <summary>Keeps the tutorial video of the generated stories on the device.</summary>
public static class AIGenStoryTutorialVideoDownloadHelper
{
    static readonly TaggedLog log = new("[AIGenStoryTutorialVideoDownloadHelper]");

    /// <summary>The local path, or null when the address is of no use or the download failed.</summary>
    public static async Task<string?> DownloadTutorialVideoAsync(string? url)
    {
        if (string.IsNullOrEmpty(url))
        {
            log.Warning("URL is empty");
            return null;
        }

        var folder = StaticStorage.AIGenStoryTutorial.Videos;
        if (!Files.TryWithin(folder, ExtractFileNameFromUrl(url), out var path))
        {
            log.Error($"Cannot extract filename from URL: {url}");
            return null;
        }

        Directory.CreateDirectory(folder);
        if (File.Exists(path))
            log.Info($"Video already exists: {path}");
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
        log.Info($"Downloading video from {url} to {path}");
        try
        {
            await DownloadHelper.Instance.DownloadFileAsync(url, path, isPriority: true);
            log.Info($"Video downloaded successfully: {path}");
            return true;
        }
        catch (Exception error)
        {
            log.Error($"Failed to download video: {error.Message}");
            return false;
        }
    }
}
