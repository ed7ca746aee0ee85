using static Pivran.Config.StaticStorage;

namespace Pivran.Desktop;

/// <summary>
/// Where the module keeps downloaded stories, lessons and audio books. Progress, recordings, the games themselves and
/// the child's own stories lie elsewhere.
/// </summary>
static class DownloadFolders
{
    public static bool HoldsAudioBook(string path) =>
        Path.GetDirectoryName(Path.GetFullPath(path)) == Path.GetFullPath(AudioBookDownload.AudioFiles);

    /// <returns>Whether all of them are gone.</returns>
    public static bool Delete()
    {
        string[] folders =
        [
            StoryDownload.Bundles, StoryDownload.Activitys, StoryDownload.Words, StoryDownload.Videos,
            LessonDownload.Root, AudioBookDownload.Root,
        ];
        return folders.Count(folder => Attempt.To("[Host] A download stays: ", () => Files.Delete(folder))) == folders.Length;
    }
}
