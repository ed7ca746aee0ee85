namespace Pivran.Server;

/// <summary>Finds pictures by their bare name: beside the source, among the shared ones, among the words.</summary>
sealed class PictureBox(string library)
{
    readonly string[] shared =
        [.. ((string[])["backdrops", "pictures", "words"])
            .SelectMany(folder => Sources.Find(Path.Combine(library, folder), "*.svg"))];

    public string Find(string name, Outline line)
    {
        string[] paths = [.. Directory.GetFiles(line.Folder, "*.svg"), .. shared];
        return Array.Find(paths, path => Path.GetFileNameWithoutExtension(path) == name)
            ?? throw line.Unknown("picture", name, paths.Select(path => Path.GetFileNameWithoutExtension(path)));
    }
}
