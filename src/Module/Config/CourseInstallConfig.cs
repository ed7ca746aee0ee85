/*
 * Holds the content addresses of this run in static properties and joins them with the paths of
 * single files. Initialize fills them from the manifest and saves the same data as JSON in the
 * preferences; Restore fills them from that JSON while Initialize has not yet run. Both go through
 * Copy, which replaces the whole set, so a kind that the new data lacks becomes null.
 */
using Newtonsoft.Json;
using Pivran.Data.Models.DTO;

namespace Pivran.Config;

/// <summary>
/// The base address of each kind of content file, as the course manifest names them. Null until it has been read.
/// </summary>
public static class CourseInstallConfig
{
    const string LastAddresses = "CourseInstall_addresses";

    static readonly TaggedLog log = new("[AppContext]");

    static bool isInitialized;

    public static string? StoryThumbBaseURL { get; set; }
    public static string? LessonThumbBaseURL { get; set; }
    public static string? GameThumbBaseURL { get; set; }
    public static string? AudioBookThumbBaseURL { get; set; }
    public static string? VideoThumbBaseURL { get; set; }
    public static string? CategoryThumbBaseURL { get; set; }
    public static string? DownloadActivityBaseURL { get; set; }
    public static string? DownloadWordBaseURL { get; set; }
    public static string? DownloadStoryBundleBaseURL { get; set; }
    public static string? DownloadGameBundleBaseURL { get; set; }
    public static string? AudioUrl { get; set; }
    public static string? VideoUrl { get; set; }

    static CourseInstallConfig() => Runtime.OnReset(() =>
    {
        // A new PathDownload has null in every property, so this clears the addresses. The JSON in
        // the preferences stays, and Restore can still read it.
        Copy(new PathDownload());
        isInitialized = false;
    });

    public static void Initialize(PathDownload paths)
    {
        if (isInitialized)
            log.Warning("Already initialized. Re-initializing with new data.");

        Copy(paths);
        Preferences.SetString(LastAddresses, JsonConvert.SerializeObject(paths));
        isInitialized = true;
        log.Info("Initialized with provided data.");
    }

    /// <summary>
    /// For a start without a connection: covers on this device are found by their address, and downloads work once the server
    /// is back. Addresses that this run has read stay.
    /// </summary>
    public static void Restore()
    {
        // The flag stays false here, so a later Initialize replaces these addresses without a
        // warning. If nothing can be read, the empty PathDownload leaves them null.
        if (!isInitialized)
            Copy(Attempt.Or(null, "The last addresses cannot be read: ",
                () => JsonConvert.DeserializeObject<PathDownload>(Preferences.GetString(LastAddresses))) ?? new());
    }

    public static string GetFullAudioUrl(string? path) => JoinOrKeep(AudioUrl, path);
    public static string GetFullAudioBookThumbUrl(string? path) => JoinOrKeep(AudioBookThumbBaseURL, path);
    public static string GetFullVideoUrl(string? path) => JoinOrKeep(VideoUrl, path);
    public static string GetFullGameBundleUrl(string? path) => Join(DownloadGameBundleBaseURL ?? "", path);

    /// <summary>
    /// Without a base the path comes back as it is: a null base and "a/b.mp3" give "a/b.mp3", and a
    /// null path gives "".
    /// </summary>
    static string JoinOrKeep(string? baseUrl, string? path) => string.IsNullOrEmpty(baseUrl) ? path ?? "" : Join(baseUrl, path);

    static string Join(string baseUrl, string? path) =>
        string.IsNullOrEmpty(path) ? "" : $"{baseUrl.TrimEnd('/')}/{path.TrimStart('/')}";

    static void Copy(PathDownload paths)
    {
        StoryThumbBaseURL = paths.PathStoryThumb;
        LessonThumbBaseURL = paths.PathLessonThumb;
        GameThumbBaseURL = paths.PathGameThumb;
        AudioBookThumbBaseURL = paths.PathAudioBookThumb;
        VideoThumbBaseURL = paths.PathVideoThumb;
        CategoryThumbBaseURL = paths.PathCategoryThumb;
        DownloadActivityBaseURL = paths.PathActivityZip;
        DownloadWordBaseURL = paths.PathWordBundle;
        DownloadStoryBundleBaseURL = paths.PathStoryBundle;
        DownloadGameBundleBaseURL = paths.PathGameBundle;
        AudioUrl = paths.AudioUrl;
        VideoUrl = paths.VideoUrl;
    }
}
