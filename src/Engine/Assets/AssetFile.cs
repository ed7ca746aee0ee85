using System.Text;
using System.Text.RegularExpressions;

namespace Pivran.Engine;

/// <summary>One file of a container or a source folder, on its way to becoming an asset.</summary>
public sealed partial class AssetFile(AssetStore store, string path, byte[] bytes)
{
    /// <summary>The path inside its store, with forward slashes and as it was written.</summary>
    public string Path => path;

    public byte[] Bytes => bytes;

    /// <summary>The file's name without folder and extension.</summary>
    public string Name => System.IO.Path.GetFileNameWithoutExtension(path);

    /// <summary>A game's clips carry its folder in their name, so that two games never share a tune by accident.</summary>
    public string ClipName =>
        path.Split('/') is ["Games", _, _, ..] parts ? $"{parts[Math.Min(2, parts.Length - 2)]}/{Name}" : Name;

    public string Text => Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF');

    /// <summary>An asset that this file names: in its own folder, in a parent folder or among the shared ones.</summary>
    /// <remarks>Fails when there is none or it is damaged, and with that the asset that asked.</remarks>
    public T Load<T>(string reference) where T : class => (T)Load(reference, typeof(T));

    /// <summary>
    /// Every file that this one may need, directly or through others. Any word that names a file counts, so that the
    /// packer, which knows no component, never misses one.
    /// </summary>
    /// <param name="withComments">False leaves out what is only spoken of.</param>
    public IReadOnlyCollection<(AssetStore Store, string Path)> Needs(bool withComments = true)
    {
        HashSet<(AssetStore Store, string Path)> needed = [];
        Collect(this);
        return needed;

        void Collect(AssetFile file)
        {
            foreach (var other in file.Mentions(withComments).Where(needed.Add))
                if (AssetKinds.NamesOthers(other.Path))
                    Collect(other.Store.OpenFile(other.Path));
        }
    }

    internal object Load(string reference, Type type)
    {
        var (owner, found) = Locate(reference, type);
        return owner.Decode(found, type);
    }

    internal AssetFile Open(string reference, Type type)
    {
        var (owner, found) = Locate(reference, type);
        return owner.OpenFile(found);
    }

    AssetStore? SharedStore => store.Index.HasShared ? store : Catalogue.SharedStore;

    IEnumerable<(AssetStore Store, string Path)> Mentions(bool withComments) =>
        from word in AssetKinds.NamesOthers(path) ? Words(withComments ? Text : Comment().Replace(Text, "")) : []
        from extension in store.Index.Named(word).Concat(SharedStore?.Index.Named(word) ?? []).Select(ExtensionOf).Distinct()
        let found = Find(word, candidate => ExtensionOf(candidate) == extension, strict: false)
        where found != null
        select found.Value;

    static IEnumerable<string> Words(string text) => Word().Matches(text).Select(match => match.Value).Distinct();

    static string ExtensionOf(string file) => System.IO.Path.GetExtension(file);

    (AssetStore Store, string Path)? Find(string reference, Func<string, bool> fits, bool strict)
    {
        var (owner, found) = store.Index.Near(path, reference, fits) is [_, ..] near
            ? (store, near)
            : (SharedStore!, SharedStore?.Index.Shared(reference, fits) ?? []);
        return (strict ? AssetIndex.Only(found, reference) : found.FirstOrDefault()) is { } one ? (owner, one) : null;
    }

    (AssetStore Store, string Path) Locate(string reference, Type type)
    {
        bool Fits(string candidate) => AssetKinds.For(candidate, type) != null;
        if (Find(reference, Fits, strict: true) is { } found)
            return found;

        var names = store.Index.VisibleFrom(path).Concat(SharedStore?.Index.VisibleFrom("") ?? []).Where(Fits);
        var hint = store.Index.InLibrary(reference).FirstOrDefault(Fits) is { } picture
            ? $" Did you mean '{System.IO.Path.ChangeExtension(picture, null)}'?"
            : Spelling.Suggest(AssetIndex.ShortName(reference), names.Select(AssetIndex.ShortName));
        throw new InvalidDataException($"There is no file '{reference}' for a {type.Name}.{hint}");
    }

    [GeneratedRegex(@"[\w./-]+")]
    private static partial Regex Word();

    /// <summary>Of a scene or a skeleton.</summary>
    [GeneratedRegex(@"<!--[\s\S]*?-->|^#.*", RegexOptions.Multiline)]
    private static partial Regex Comment();
}
