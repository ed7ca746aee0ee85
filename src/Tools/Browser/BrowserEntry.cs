using System.Text.RegularExpressions;

namespace Pivran.Tools;

/// <summary>A scene that can be opened alone.</summary>
/// <param name="Picture">The first picture that the file names: most often its backdrop.</param>
public sealed partial record BrowserEntry(AssetFile File, string Tab, string? Picture)
{
    /// <summary>"WidgetGuidingHand" reads "Guiding Hand".</summary>
    public string Title => WordGap().Replace(File.Name.StartsWith("Widget") ? File.Name["Widget".Length..] : File.Name, " ");

    public static List<BrowserEntry> In(AssetStore sources) =>
    [
        .. from path in sources.Index.Paths
           where path.EndsWith(SceneFile.Extension)
           let file = sources.OpenFile(path)
           where OpensAlone(file)
           let picture = FirstPicture().Match(file.Text)
           select new BrowserEntry(file, TabOf(path), picture.Success ? picture.Value : null),
    ];

    static string TabOf(string path) => path.Split('/') switch
    {
        ["Games", ..] => "Games",
        ["Module", ..] => "Screens",
        ["Tools", "Widgets", ..] or ["Shared", ..] => "Widgets",
        _ => "Tools",
    };

    static bool OpensAlone(AssetFile file)
    {
        try
        {
            return SceneFile.Parse(file).OpensAlone;
        }
        catch (AssetException)
        {
            // Listed all the same: opening it tells what is wrong.
            return true;
        }
    }

    [GeneratedRegex("(?<=[a-z])(?=[A-Z0-9])|(?<=[A-Z0-9])(?=[A-Z][a-z])")]
    private static partial Regex WordGap();

    [GeneratedRegex("(?<= sprite=\")[^\"]+")]
    private static partial Regex FirstPicture();
}
