using Pivran.Config;
using Pivran.Manager.Home.Story;

namespace Pivran.Course;

/// <summary>Finds the story files that have gone from the device although their lesson counts as downloaded.</summary>
public static class LessonStoryFilesValidator
{
    public static List<string> GetMissingFiles(IEnumerable<object?>? downloadItems) =>
        GetMissingFiles(downloadItems, StaticStorage.StoryDownload.Bundles, StaticStorage.StoryDownload.Videos, File.Exists);

    public static List<string> GetMissingFiles(
        IEnumerable<object?>? downloadItems, string bundleFolder, string videoFolder, Func<string, bool> exists)
    {
        return [.. (downloadItems ?? []).OfType<StoryDownloadItem>().SelectMany(FilesOf).Where(path => !exists(path))];

        IEnumerable<string> FilesOf(StoryDownloadItem story)
        {
            if (string.IsNullOrEmpty(story.FileBundle))
                yield break;

            yield return Path.Combine(bundleFolder, ContentFiles.LastName(story.FileBundle));
            if (story.StoryType == StoryType.Video)
                yield return ContentFiles.StoryVideo(videoFolder, story.StoryId);
        }
    }
}
