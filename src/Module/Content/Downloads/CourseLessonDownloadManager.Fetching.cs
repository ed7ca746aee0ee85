using Pivran.Config;
using Pivran.Manager.Home.Story;

namespace Pivran.Course;

using Lessons = StaticStorage.LessonDownload;

// What one lesson is made of: its activities and stories in their order, then its games.
public sealed partial class CourseLessonDownloadManager
{
    const float ItemsWeight = 0.7f, GamesWeight = 0.3f;

    /// <summary>The bundle's share of a video story's progress; the rest is its video.</summary>
    const float VideoBundleWeight = 0.3f;

    static async Task FetchLesson(
        DownloadInfo<int> download, IReadOnlyList<object?>? items, Action<float> report, CancellationToken cancel)
    {
        if (items is not { Count: > 0 })
            throw new ArgumentException(ActiveDownloads<int>.NothingToDownload);

        var share = ItemsWeight / items.Count;
        foreach (var (place, item) in items.Index())
        {
            cancel.ThrowIfCancellationRequested();
            var start = ItemsWeight * place / items.Count;
            switch (item)
            {
                case ActivityDownloadItem activity:
                    download.Link = activity.DownloadPath;
                    var folder = await CourseShareDownloadManager.DownloadAndExtractActivityAsync(
                        activity.DownloadPath, Lessons.ZipActivitys, Lessons.ExtractActivitys, download.IsPriority,
                        Meter.Stretch(start, share / 2, report), cancel);
                    await CourseShareDownloadManager.DownloadWordsForActivityAsync(
                        folder, Lessons.Words, download.IsPriority, Meter.Stretch(start + share / 2, share / 2, report), cancel);
                    break;
                case StoryDownloadItem story:
                    log.Info($"Downloading story bundle: {story.FileBundle} for story ID: {story.StoryId}");
                    await DownloadStoryBundleAsync(story, download.IsPriority, Meter.Stretch(start, share, report), cancel);
                    break;
                default:
                    log.Warning($"Unknown download item type: {item?.GetType().Name}");
                    break;
            }

            report(ItemsWeight * (place + 1) / items.Count);
        }

        var games = new Meter(fraction => report(ItemsWeight + ClampGameProgress(fraction) * GamesWeight));
        if (!await GameDataDownloadManager.DownloadGamesForLessonAsync(download.Id, download.IsPriority, games, cancel))
            throw new IOException("Game download failed");
        var activities = items.OfType<ActivityDownloadItem>()
            .Select(activity => ContentFiles.For(Lessons.ZipActivitys, activity.DownloadPath));
        if (!activities.All(File.Exists) || LessonStoryFilesValidator.GetMissingFiles(items) is not [])
            throw new IOException("The lesson was deleted while it was downloading.");
        report(1);
    }

    static float ClampGameProgress(float fraction)
    {
        log.Info($"Game progress: {fraction}");
        var clamped = Math.Clamp(fraction, 0, 1);
        if (clamped != fraction)
            log.Warning($"Game progress clamped from {fraction:F3} to {clamped:F3}");
        return clamped;
    }

    static async Task DownloadStoryBundleAsync(StoryDownloadItem story, bool isPriority, Meter progress, CancellationToken cancel)
    {
        try
        {
            log.Info($"Starting story bundle download: {story.FileBundle} for story ID: {story.StoryId}");
            var isVideo = story.StoryType == StoryType.Video;
            var bundleEnd = isVideo ? VideoBundleWeight * 100 : 100;
            var path = ContentFiles.For(StaticStorage.StoryDownload.Bundles, story.FileBundle);
            var url = CourseInstallConfig.DownloadStoryBundleBaseURL + story.FileBundle;
            if (!File.Exists(path))
            {
                log.Info($"Downloading story bundle from: {url} to: {path}");
                if (isVideo) VideoStoryBundleHelper.DiscardSavedVideo(story.StoryId);
            }

            if (await ContentFiles.FetchBundle(url, path, isPriority, Meter.Stretch(0, bundleEnd, progress.Report)))
                log.Info($"Story bundle downloaded successfully: {story.FileBundle} -> {path}");
            else
                log.Info($"Story bundle already exists: {path}");

            if (isVideo)
                await DownloadStoryVideoAsync(
                    story.StoryId, path, Meter.Stretch(bundleEnd, 100 - bundleEnd, progress.Report), cancel);
            progress.Report(100);
        }
        catch (Exception error)
        {
            log.Error($"Error downloading story bundle {story.FileBundle}: {error.Message}");
            throw;
        }
    }

    static async Task DownloadStoryVideoAsync(int storyId, string bundlePath, Meter progress, CancellationToken cancel)
    {
        log.Info($"Detected Video Story. Extracting video for story {storyId}...");
        var video = await VideoStoryBundleHelper.ExtractAndSaveVideoAsync(bundlePath, storyId, progress, cancel)
            ?? throw new IOException($"Failed to download video for story {storyId}");
        log.Info($"Video ready for story {storyId}: {video}");
    }
}
