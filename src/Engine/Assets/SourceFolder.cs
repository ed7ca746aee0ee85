namespace Pivran.Engine;

/// <summary>
/// The asset files below a folder, and the pictures of the library beside it, read as they lie there: for the scene browser,
/// the tests and the packer.
/// </summary>
public sealed class SourceFolder(string root, AssetIndex index) : AssetStore(Path.GetFileName(root), index)
{
    static readonly string[] LibraryPictures = ["backdrops", "pictures", "words"];

    public SourceFolder(string root) : this(root, List(root)) { }

    public string Root => root;

    /// <summary>The "src" folder of the repository that the running program was built in, if it still lies there.</summary>
    public static string? OfRepository()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
            if (File.Exists(Path.Combine(folder.FullName, "Pivran.slnx")))
                return Path.Combine(folder.FullName, "src");
        return null;
    }

    protected override byte[] Read(string path) =>
        File.ReadAllBytes(Path.Combine(root, AssetIndex.IsInLibrary(path) ? ".." : "", path));

    static AssetIndex List(string root)
    {
        var repository = Path.GetFullPath(Path.Combine(root, ".."));
        var pictures = LibraryPictures.SelectMany(folder => PathsBelow(repository, AssetIndex.LibraryFolder + folder, "*.svg"));
        return new([.. PathsBelow(root, "", "*").Where(AssetKinds.IsAsset), .. pictures]);
    }

    static IEnumerable<string> PathsBelow(string root, string folder, string pattern)
    {
        var top = Path.Combine(root, folder);
        var files = Directory.Exists(top) ? Directory.EnumerateFiles(top, pattern, SearchOption.AllDirectories) : [];
        return files.Select(file => Path.GetRelativePath(root, file).Replace('\\', '/'));
    }
}
