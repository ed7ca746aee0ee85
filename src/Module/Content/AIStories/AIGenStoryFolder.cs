using Pivran.Config;

namespace Pivran.Course;

/// <summary>Where a downloaded AI story lies. Its id comes from the server, and counts only as one plain name.</summary>
public static class AIGenStoryFolder
{
    /// <summary>None while the story is not on the device.</summary>
    public static string? Find(string? storyId) =>
        ContentFiles.TryNamed(StaticStorage.StoryDownload.GenStoryZips, storyId, out var folder) && Directory.Exists(folder)
            ? folder
            : null;

    public static void Delete(string? storyId)
    {
        if (Find(storyId) is { } folder)
            Attempt.To("[AIGenStoryFolder] A story's files stay: ", () => Files.Delete(folder));
    }
}
