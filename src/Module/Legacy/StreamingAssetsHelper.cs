/// <summary>Paths into the folder that lies beside the program, with forward slashes.</summary>
public static class StreamingAssetsHelper
{
    const string StoryFolder = "StoryBundles/";

    public static string GetStreamingAssetsPath(string relativePath) =>
        Path.Combine(Folders.Packaged, relativePath).Replace('\\', '/');

    /// <exception cref="IOException">The name, which may come from a server, leads out of the folder.</exception>
    public static string GetStoryBundlePath(string bundleFileName)
    {
        _ = Files.Within(GetStreamingAssetsPath(StoryFolder), bundleFileName);
        return GetStreamingAssetsPath(StoryFolder + bundleFileName);
    }
}
