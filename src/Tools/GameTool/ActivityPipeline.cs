using Pivran.Config;
using Pivran.Course;
using Pivran.Game.Helper;
using Pivran.Model.Game.Activity;
using Pivran.Model.Game.Play;
using Pivran.Support.Download;

namespace Pivran.Manager.GameTool;

/// <summary>The game tool's own folders: it shares no file with the stories and lessons.</summary>
public static class PathConstants
{
    public static string ZipsRoot => Path.Combine(Folders.Persistent, "zips");
    public static string ExtractRoot => Path.Combine(Folders.Persistent, "extract");
    public static string ActivityZipsDir => Path.Combine(ZipsRoot, "activities");
    public static string ActivityExtractDir => Path.Combine(ExtractRoot, "activities");
    public static string WordZipsDir => Path.Combine(ZipsRoot, "words");
}

/// <summary>
/// Fetches what an activity lacks on the device, and then reads it as a lesson would. Only a changed word is fetched again.
/// </summary>
public sealed class ActivityPipeline
{
    const string WordBundlePath = "App/zip/hdr/word_bundle/android/";

    readonly PrepareGameDataHandle reader = new();

    /// <param name="progress">Follows the download of the activity's archive.</param>
    public async Task<Dictionary<int, GameWord>> PrepareGameDataAsync(string activityPath, IProgress<float>? progress = null)
    {
        var zip = ContentFiles.For(PathConstants.ActivityZipsDir, activityPath);
        if (!File.Exists(zip))
        {
            var url = ServerSettings.MediaBaseUrl + activityPath;
            DebugPivran.Log(() => $"Tải activity zip: {url}");
            await DownloadHelper.Instance.DownloadFileAsync(url, zip, isPriority: false, progress);
        }

        return await reader.PrepareGameDataAsync(
            PathConstants.ActivityZipsDir, PathConstants.ActivityExtractDir, PathConstants.WordZipsDir, activityPath,
            DownloadWordsAsync);
    }

    public Task<string?> JsonConfig(string activityPath) => reader.JsonConfig(PathConstants.ActivityExtractDir, activityPath);

    static async Task DownloadWordsAsync(List<WordInfo> words)
    {
        var sources = WordSources.Read(PathConstants.WordZipsDir);
        var missing = words.FindAll(word => !string.IsNullOrEmpty(word?.PathBundle)
            && (sources.GetValueOrDefault(word.ID, word.PathBundle) != word.PathBundle || !File.Exists(BundleOf(word))));
        if (missing is [])
        {
            DebugPivran.Log(() => "Tất cả các word bundle cần thiết đã có sẵn.");
            return;
        }

        DebugPivran.Log(() => $"Chuẩn bị tải {missing.Count} word bundle(s)...");
        await DownloadHelper.Instance.DownloadListAsync(
            missing.ConvertAll(word => (ServerSettings.MediaBaseUrl + WordBundlePath + word.PathBundle, BundleOf(word))));
        WordSources.Add(PathConstants.WordZipsDir, missing);
        DebugPivran.Log(() => $"Tải word bundle hoàn tất! Thành công: {missing.Count}, Thất bại: 0");

        static string BundleOf(WordInfo word) => ContentFiles.WordBundle(PathConstants.WordZipsDir, word.ID);
    }
}
