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

    // What the packer tells the server. Files whose name starts with a dot are not served.
    internal const string GameList = ".games.json";

    internal static string CourseState(int courseId) => $"{Courses}.{courseId}.json";

    internal static string ActivityList(int courseId) => $"{Courses}.{courseId}-activities.json";
}
