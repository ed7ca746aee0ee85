namespace Pivran.Server;

static class Sources
{
    /// <summary>The matching files below a folder, in the same order on every machine; none if there is no such folder.</summary>
    public static string[] Find(string folder, string pattern) => Directory.Exists(folder)
        ? [.. Directory.GetFiles(folder, pattern, SearchOption.AllDirectories).Order(StringComparer.Ordinal)]
        : [];
}
