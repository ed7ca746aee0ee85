namespace Pivran.Server;

/// <summary>Where each kind of file lies in the media folder, and so under the media address.</summary>
public static class MediaLayout
{
    public const string Root = "/media/";

    public const string Courses = "courses/";
    public const string Stories = "stories/";
    public const string Activities = "activities/";
    public const string Words = "words/";
    public const string Thumbs = "thumbs/";
    public const string Audio = "audio/";
    public const string Videos = "videos/";
    public const string Games = "games/";
    public const string Groups = "groups/";

    /// <summary>The host names this film before anything is fetched, so its name holds no hash.</summary>
    public const string MyStoriesTutorial = "tutorials/my-stories.mp4";

    // What the packer tells the server. Files whose name starts with a dot are not served.
    internal const string GameList = ".games.json";
    internal const string WrittenStoryList = ".my-stories.json";

    internal static string CourseState(int courseId) => $"{Courses}.{courseId}.json";

    internal static string ActivityList(int courseId) => $"{Courses}.{courseId}-activities.json";
}
