using Newtonsoft.Json.Linq;
using Pivran.Config;
using Pivran.Game.Helper;
using Pivran.Service.Helper;

namespace Pivran.Course;

/// <summary>
/// The bundle of a video story only names its video, in two sizes. This finds the one that suits the device and downloads it.
/// Failures are logged and give null. Progress is in percent.
/// </summary>
public static class VideoStoryBundleHelper
{
    const string Tag = "[VideoStoryBundleHelper]";
    const StringComparison AnyCase = StringComparison.OrdinalIgnoreCase;

    static readonly TaggedLog log = new(Tag);

    public static string? GetSavedVideoPath(int storyId) => VideoPath(storyId) is var path && File.Exists(path) ? path : null;

    /// <summary>For a video that is damaged, or that belongs to an earlier bundle and so has its pages at other frames.</summary>
    public static void DiscardSavedVideo(int storyId)
    {
        try
        {
            Files.Delete(VideoPath(storyId));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            log.Warning($"Could not remove the video of story {storyId}: {error.Message}");
        }
    }

    /// <summary>The video's path. A cancellation is thrown only until the download has begun.</summary>
    public static async Task<string?> ExtractAndSaveVideoAsync(
        string bundlePath, int storyId, IProgress<float>? progress = null, CancellationToken cancellationToken = default)
    {
        try
        {
            var folder = StaticStorage.StoryDownload.Videos;
            var videoPath = VideoPath(storyId);
            if (!Directory.Exists(folder))
            {
                Files.CreateFolder(folder);
                log.Info($"Created video storage directory: {folder}");
            }

            // The story's download, a lesson's download and the player may all ask at once.
            using var fileLock = await FileLock.Acquire(videoPath);
            if (!File.Exists(videoPath))
                return await SaveVideo(bundlePath, videoPath, progress, cancellationToken);

            log.Info($"Video already exists at: {videoPath}");
            progress?.Report(100);
            return videoPath;
        }
        catch (OperationCanceledException)
        {
            log.Info($"Video extraction cancelled for story {storyId}");
            throw;
        }
        catch (Exception error)
        {
            return Fail($"Error extracting video: {error.Message}\n{error.StackTrace}");
        }
    }

    /// <summary>Where in the bundle the configuration of the only activity lies, or of the one on page 0.</summary>
    /// <param name="tag">What its lines in the log begin with.</param>
    public static string? FindVideoConfigPath(string? activityJsonText, string tag = Tag)
    {
        if (string.IsNullOrEmpty(activityJsonText))
            return null;

        try
        {
            var activities = JArray.Parse(activityJsonText);
            if (activities.Count == 0)
                return Fail("activity.json is empty or invalid", tag);

            var isOnly = activities.Count == 1;
            if (activities.FirstOrDefault(activity => isOnly || (int?)activity["page"] == 0) is not { } chosen)
                return Fail("No activity with page=0 found", tag);
            DebugPivran.Log(() => isOnly
                ? $"{tag} Only one activity found, using it for video config"
                : $"{tag} Found activity with page=0");

            if ((string?)chosen["file"] is not { Length: > 0 } file)
                return Fail("Activity does not have 'file' field", tag);

            var path = $"activity/{Path.GetFileNameWithoutExtension(file)}/config.json";
            DebugPivran.Log(() => $"{tag} Constructed config path: {path}");
            return path;
        }
        catch (Exception error)
        {
            return Fail($"Error parsing activity.json: {error.Message}", tag);
        }
    }

    public static VideoUrlChoice? SelectVideoUrlFromConfig(string? configText)
    {
        if (ReadUrls(configText) is not var (video, low))
            return null;

        if (DeviceInfoHelper.ShouldUseLowResolutionVideo())
        {
            if (low.Length > 0)
            {
                log.Info($"Using low resolution video for low-spec Android device: {low}");
                return new(low, low, IsHighVariant: false);
            }

            log.Warning("Device should use low resolution but video_low_url not available, falling back to video_url");
        }

        if (video.Length == 0)
            return null;
        log.Info($"Found video_url in option: {video}");
        return new(video, low, IsHighVariant: true);
    }

    public static async Task<string?> DownloadVideoFromUrlInBundle(
        AssetContainer bundle, string configPath, string videoFilePath, IProgress<float>? progress,
        CancellationToken cancellationToken)
    {
        try
        {
            if (await bundle.LoadAsync<TextAsset>(configPath) is not { } config)
                return Fail("Failed to load video URL config");

            progress?.Report(40);
            if (SelectVideoUrlFromConfig(config.Text) is not { } choice)
                return Fail("No valid video URL found in config");

            log.Info($"Downloading video from URL: {choice.Url}");
            progress?.Report(50);
            if (!await Download(choice.Url, "Video downloaded successfully."))
                return null;

            if (choice is { IsHighVariant: true, LowUrl.Length: > 0 }
                && !AndroidVideoDecoderHelper.CanPlayLocalVideo(videoFilePath))
            {
                DiscardUnplayable(videoFilePath, choice);
                if (!await Download(choice.LowUrl, "Low resolution video downloaded."))
                    return Fail("Low resolution retry did not produce a file");
            }

            progress?.Report(100);
            return videoFilePath;
        }
        catch (Exception error)
        {
            return Fail($"Error downloading video from URL: {error.Message}");
        }

        async Task<bool> Download(string url, string success)
        {
            // A bundle is packed before the address of its server is known.
            var address = url.Contains("://", StringComparison.Ordinal) ? url : CourseInstallConfig.GetFullVideoUrl(url);
            await DownloadHelper.Instance.DownloadFileAsync(
                address, videoFilePath, isPriority: true, Meter.Stretch(50, 45, percent => progress?.Report(percent)));
            cancellationToken.ThrowIfCancellationRequested();
            if (new FileInfo(videoFilePath) is not { Exists: true } file)
                return false;

            log.Info($"{success} Size: {file.Length >> 20}MB");
            return true;
        }
    }

    static string VideoPath(int storyId) => ContentFiles.StoryVideo(StaticStorage.StoryDownload.Videos, storyId);

    static async Task<string?> SaveVideo(
        string bundlePath, string videoPath, IProgress<float>? progress, CancellationToken cancel)
    {
        progress?.Report(10);
        log.Info($"Loading bundle from: {bundlePath}");
        if (await AssetBundleHelper.Instance.LoadBundleAsync(bundlePath) is not { } bundle)
            return Fail($"Failed to load bundle from: {bundlePath}");

        cancel.ThrowIfCancellationRequested();
        progress?.Report(30);
        log.Info($"Bundle contains {bundle.Names.Count} assets");
        if (bundle.Names.FirstOrDefault(name => name.EndsWith("activity.json", AnyCase)) is not { } listName)
            return Fail($"activity.json not found in bundle. Assets: {string.Join(", ", bundle.Names)}");

        log.Info($"Found activity.json: {listName}");
        if (await bundle.LoadAsync<TextAsset>(listName) is not { } list)
            return Fail("Failed to load activity.json");

        progress?.Report(35);
        if (FindVideoConfigPath(list.Text) is not { } configPath)
            return Fail("Could not determine video config path from activity.json");

        log.Info($"Video config path: {configPath}");
        if (bundle.Names.FirstOrDefault(name => name.Contains(configPath, AnyCase)) is not { } configName)
            return Fail($"Config file not found in bundle: {configPath}");

        log.Info($"Found config.json at: {configName}");
        return await DownloadVideoFromUrlInBundle(bundle, configName, videoPath, progress, cancel);
    }

    static (string Video, string Low)? ReadUrls(string? configText)
    {
        try
        {
            if (string.IsNullOrEmpty(configText))
                return null;

            if (!configText.TrimStart().StartsWith('{'))
                Fail("config is not a JSON file");
            else if (JObject.Parse(configText)["option"] is not { } option)
                Fail("No option object found in config");
            else if (option is JObject)
                return ((string?)option["video_url"] ?? "", (string?)option["video_low_url"] ?? "");
        }
        catch (Exception error)
        {
            log.Warning($"Error parsing config: {error.Message}");
        }

        return null;
    }

    static void DiscardUnplayable(string path, VideoUrlChoice choice)
    {
        log.Warning($"Device cannot decode {choice.Url}, retrying with the low resolution variant: {choice.LowUrl}");
        AndroidVideoDecoderHelper.ReportPlaybackFailure(path);
        try
        {
            Files.Delete(path);
        }
        catch (Exception error)
        {
            log.Warning($"Could not remove {path} before the retry: {error.Message}");
        }
    }

    static string? Fail(string why, string tag = Tag)
    {
        DebugPivran.LogError(() => $"{tag} {why}");
        return null;
    }

    /// <param name="LowUrl">What to fall back on; may be empty.</param>
    public sealed record VideoUrlChoice(string Url, string LowUrl, bool IsHighVariant);
}
