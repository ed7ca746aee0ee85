using Pivran.Config;
using Pivran.Course;
using Pivran.Service.Helper;
using static Pivran.Config.StaticStorage;

namespace Pivran.Manager.Home.Downloaded;

/// <summary>
/// Where the files of one download lie. The names come from the server, so one that is not a plain name
/// stands for no file at all: ".zip" would otherwise name the folder of every activity.
/// </summary>
public static class DownloadedFiles
{
    public static string? BundleOf(string? bundleFileName) => Named(StoryDownload.Bundles, bundleFileName);

    /// <summary>Only a video story has one, under a name of the program's own.</summary>
    public static string VideoOf(int storyId) => ContentFiles.StoryVideo(StoryDownload.Videos, storyId);

    public static string? AudioOf(string? audioPath) => ContentFiles.Recording(audioPath);

    public static List<ActivityFiles> ActivitiesOf(int storyId) =>
    [
        .. from activity in DataRepositoryHelper.Instance.GetActivitiesByStoryId(storyId).activities
           let name = ContentFiles.LastName(activity.downloadPath)
           let zip = Named(StoryDownload.ZipActivitys, name)
           where zip is not null
           select new ActivityFiles(zip, ExtractsOf(name)),
    ];

    /// <summary>The download unpacks a zip under its name without the extension, and playing unpacks it with.</summary>
    static string[] ExtractsOf(string zipName) =>
    [
        .. new[] { Path.GetFileNameWithoutExtension(zipName), zipName }.Distinct()
            .Select(name => Named(StoryDownload.ExtractActivitys, name)).OfType<string>(),
    ];

    static string? Named(string folder, string? name) => ContentFiles.TryNamed(folder, name, out var path) ? path : null;

    public sealed record ActivityFiles(string Zip, string[] Extracts);
}
