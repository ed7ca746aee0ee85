using System.Text.RegularExpressions;

namespace Pivran.Server;

static partial class Sources
{
    /// <summary>The matching files below a folder, in the same order on every machine; none if there is no such folder.</summary>
    public static string[] Find(string folder, string pattern) => Directory.Exists(folder)
        ? [.. Directory.GetFiles(folder, pattern, SearchOption.AllDirectories).Order(StringComparer.Ordinal)]
        : [];

    /// <summary>A text as a file name: "Pick the picture" is pick-the-picture.</summary>
    public static string Slug(string text) => NoLetters().Replace(text.ToLowerInvariant(), "-").Trim('-');

    [GeneratedRegex("[^a-z0-9]+")]
    private static partial Regex NoLetters();
}
