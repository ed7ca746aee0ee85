using System.Text;

namespace Pivran.Testing;

public sealed partial class Stage
{
    /// <summary>The project's asset files, listed once for all tests.</summary>
    public static SourceFolder Sources { get; } = new(SourceFolder.OfRepository()!);

    /// <summary>Reads assets as the program does: from what the packer has put beside it, and from what is downloaded.</summary>
    public void UsePackagedAssets(string? folder = null)
    {
        if (folder == null)
            _ = TestServer.Library;
        (Catalogue.Sources, Folders.Packaged) = (null, folder ?? TestServer.LibraryFolders.Packaged);
    }

    /// <summary>Creates a scene file's tree and runs frames until it has started.</summary>
    public SceneObject Open(string address, SceneObject? parent = null) => Await(Catalogue.Create(address, parent));

    /// <summary>Opens a scene and gives its first component of that type.</summary>
    public T Open<T>(string address, SceneObject? parent = null) where T : class =>
        Open(address, parent).GetInChildren<T>(includeInactive: true)
            ?? throw new InvalidOperationException($"{address} has no {typeof(T).Name}.");

    /// <summary>Opens a scene that is written in the test. It can name everything shared.</summary>
    public SceneObject OpenText(string scene, SceneObject? parent = null)
    {
        AddFiles(("Test/Written.scene", scene));
        return Open("Test/Written", parent);
    }

    /// <summary>Puts text files into the catalogue, as a downloaded archive would.</summary>
    public void AddFiles(params (string Path, string Text)[] files)
    {
        var name = Guid.NewGuid().ToString("N");
        var folder = Path.Combine(DataFolder, "Added");
        Files.Write(Path.Combine(folder, $"{name}.bundle"),
            AssetContainer.Pack(name, files.Select(file => (file.Path, Encoding.UTF8.GetBytes(file.Text)))));
        var catalogue = new CatalogueFile([new($"{name}.bundle", IsGroup: false, [.. files.Select(file => file.Path)])]);
        Files.Write(Path.Combine(folder, $"{name}.json"), catalogue.ToJson());
        Assert.NotNull(Await(Catalogue.Register(Path.Combine(folder, $"{name}.json"))));
    }

    void UseSources() => (Catalogue.Sources, Folders.Packaged) = (Sources, Path.Combine(DataFolder, "StreamingAssets"));
}
