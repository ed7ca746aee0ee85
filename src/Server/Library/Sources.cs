namespace Pivran.Server;

static class Sources
{
    /// <summary>The matching files below a folder, in the same order on every machine; none if there is no such folder.</summary>
    public static string[] Find(string folder, string pattern) => Directory.Exists(folder)
        ? [.. Directory.GetFiles(folder, pattern, SearchOption.AllDirectories).Order(StringComparer.Ordinal)]
        : [];

    /// <param name="place">A file, or a line of a source that holds the whole text.</param>
    public static string PlaceIn(string place, int line) => place.EndsWith(')') ? place : $"{place}({line})";
}
