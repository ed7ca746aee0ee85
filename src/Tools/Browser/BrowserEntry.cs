using System.Text.RegularExpressions;

namespace Pivran.Tools;

/// <summary>A scene that can be opened alone.</summary>
/// <param name="Picture">The first picture that the file names: most often its backdrop.</param>
public sealed partial record BrowserEntry(AssetFile File, string Tab, string? Picture)
{
    /// <summary>"WidgetGuidingHand" reads "Guiding Hand". A game is called after its folder: its address may be a code.</summary>
    public string Title => WordGap().Replace(
        Tab == "Games" ? File.Path.Split('/')[^2] : File.Name.StartsWith("Widget") ? File.Name["Widget".Length..] : File.Name, " ");

    public static List<BrowserEntry> In(AssetStore sources) =>
    [
        .. from path in sources.Index.Paths
           where path.EndsWith(SceneFile.Extension)
           let file = sources.OpenFile(path)
           where OpensAlone(file)
           select new BrowserEntry(file, TabOf(path), FindPicture(file, sources)),
    ];

    /// <summary>A game whose scene only creates another one has its picture in that.</summary>
    static string? FindPicture(AssetFile scene, AssetStore sources)
    {
        var folder = scene.Path[..(scene.Path.LastIndexOf('/') + 1)];
        var others = sources.Index.Paths.Where(path =>
            TabOf(path) == "Games" && path.StartsWith(folder) && path.EndsWith(SceneFile.Extension));
        return others.Select(sources.OpenFile).OrderByDescending(file => file.Bytes.Length).Prepend(scene)
            .Select(file => FirstPicture().Match(file.Text)).FirstOrDefault(match => match.Success)?.Value;
    }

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
