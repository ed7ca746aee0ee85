namespace Pivran.Engine;

/// <summary>The asset files below a folder, read as they lie there: for the scene browser, the tests and the packer.</summary>
public sealed class SourceFolder(string root, AssetIndex index) : AssetStore(Path.GetFileName(root), index)
{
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

    protected override byte[] Read(string path) => File.ReadAllBytes(Path.Combine(root, path));

    static AssetIndex List(string root) => new(
        (Directory.Exists(root) ? Directory.EnumerateFiles(root, "*", SearchOption.AllDirectories) : [])
        .Where(AssetKinds.IsAsset)
        .Select(file => Path.GetRelativePath(root, file).Replace('\\', '/')));
}
