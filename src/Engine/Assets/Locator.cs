/*
 * Turns an asset's address into its path and the package that holds it. Read parses a catalogue
 * file and Of wraps an open store; both feed the constructor, which maps each path to its package
 * and indexes the paths. Find picks one path through that index, then looks up its package. No
 * container is opened here: a package does that when its Store is first asked for.
 */
using Newtonsoft.Json;

namespace Pivran.Engine;

/// <summary>
/// One registered catalogue. An address is the name of an asset's file, with as much of its folders as makes it unique;
/// the extension may be left out.
/// </summary>
public sealed class Locator
{
    readonly Dictionary<string, Package> packageOf = [];

    internal Locator(string source, IEnumerable<(Package Package, IEnumerable<string> Paths)> contents)
    {
        Source = source;
        // A path listed in two containers stays with the first.
        foreach (var (package, paths) in contents)
            foreach (var path in paths)
                packageOf.TryAdd(path, package);
        Index = new AssetIndex(packageOf.Keys);
        SharedPackage = packageOf.FirstOrDefault(entry => AssetIndex.IsShared(entry.Key)).Value;
    }

    public AssetIndex Index { get; }

    internal string Source { get; }

    internal Package? SharedPackage { get; }

    /// <summary>
    /// Ignores the type, so Find can still return null for a key that exists.
    /// </summary>
    public bool HasKey(string? address) => !string.IsNullOrEmpty(address) && Index.Named(address).Any();

    internal (Package Package, string Path)? Find(string address, Type type)
    {
        bool Fits(string path) => AssetKinds.For(path, type) != null;
        // Shared assets of a fitting type win; only without one are the others considered.
        var meant = Index.Shared(address, Fits) is [_, ..] shared ? shared : Index.Named(address).Where(Fits);
        var found = AssetIndex.Only(meant, address);
        return found == null ? null : (packageOf[found], found);
    }

    internal static Locator Of(AssetStore store) => new(store.Name, [(new Package(() => store), store.Index.Paths)]);

    internal static Locator Read(string path)
    {
        try
        {
            var file = JsonConvert.DeserializeObject<CatalogueFile>(File.ReadAllText(path))
                ?? throw new InvalidDataException("It is empty.");
            // The Select runs inside the constructor, hence within this try, so a bad entry also
            // surfaces as an AssetException.
            return new(path, file.Containers.Select(entry => (PackageOf(entry, path), entry.Assets.AsEnumerable())));
        }
        catch (Exception error)
        {
            throw new AssetException(path, $"The catalogue cannot be read ({error.Message})", error);
        }
    }

    static Package PackageOf(CatalogueEntry entry, string cataloguePath)
    {
        // Only a bare file name passes: "a/b" differs from its file name "b" and is refused.
        if (entry.File != Path.GetFileName(entry.File))
            throw new InvalidDataException($"The container '{entry.File}' lies outside its folder.");
        var file = Path.Combine(entry.IsGroup ? Catalogue.GroupFolder : Path.GetDirectoryName(cataloguePath)!, entry.File);
        return new Package(() => AssetContainer.Unpack(file));
    }
}
