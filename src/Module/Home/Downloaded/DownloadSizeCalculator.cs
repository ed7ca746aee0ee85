using Pivran.Manager.Home.AudioBook;
using Pivran.Manager.Home.Story;

namespace Pivran.Manager.Home.Downloaded.Utilities;

/// <summary>How many bytes a download takes on the device. What cannot be read counts as none, with a warning.</summary>
public static class DownloadSizeCalculator
{
    const int Step = 1024;

    static readonly TaggedLog log = new("[DownloadSizeCalculator]");

    static readonly string[] Units = ["b", "kb", "mb", "gb"];

    public static long GetStorySize(DataStory? story)
    {
        if (story is null)
            return 0;

        var bundle = GetStoryBundleSize(story);
        return int.TryParse(story.Id, out var id) ? bundle + GetStoryVideoSize(id) + GetStoryActivitiesSize(id) : bundle;
    }

    public static long GetStoryBundleSize(DataStory story) => Measure(
        $"Failed to get bundle size for {story.BundleFileName}", () => SizeOf(DownloadedFiles.BundleOf(story.BundleFileName)));

    /// <summary>Nearly all of a video story: its bundle only names the film.</summary>
    public static long GetStoryVideoSize(int storyId) =>
        Measure($"Failed to get the video size of story {storyId}", () => SizeOf(DownloadedFiles.VideoOf(storyId)));

    public static long GetStoryActivitiesSize(int storyId) =>
        Measure($"GetStoryActivitiesSize error for story {storyId}", () => DownloadedFiles.ActivitiesOf(storyId).Sum(SizeOf));

    public static long GetAudioBookSize(DataAudioBook? book) => book is null ? 0 : GetAudioBookAudioSize(book);

    public static long GetAudioBookAudioSize(DataAudioBook book) =>
        Measure($"Failed to get audiobook size for {book.AudioPath}", () => SizeOf(DownloadedFiles.AudioOf(book.AudioPath)));

    public static long GetDirectorySize(string folder) => Directory.Exists(folder) ? Files.SizeOf(folder) : 0;

    public static string GetStoryDisplaySize(DataStory? story) => FormatSizeForDisplay(GetStorySize(story));

    public static string GetAudioBookDisplaySize(DataAudioBook? book) => FormatSizeForDisplay(GetAudioBookSize(book));

    /// <summary>As "1.5mb".</summary>
    public static string FormatSizeForDisplay(long bytes)
    {
        if (bytes == 0)
            return "0b";

        double value = bytes;
        var unit = 0;
        for (; value >= Step && unit < Units.Length - 1; unit++)
            value /= Step;
        return $"{value:F1}{Units[unit]}";
    }

    static long SizeOf(DownloadedFiles.ActivityFiles activity) =>
        Measure($"Failed to get zip size for {activity.Zip}", () => SizeOf(activity.Zip))
        + activity.Extracts.Sum(folder => Measure($"Failed to get folder size for {folder}", () => GetDirectorySize(folder)));

    static long SizeOf(string? file) => File.Exists(file) ? Files.SizeOf(file) : 0;

    static long Measure(string failure, Func<long> measure)
    {
        try
        {
            return measure();
        }
        catch (Exception error)
        {
            log.Warning($"{failure}: {error.Message}");
            return 0;
        }
    }
}
