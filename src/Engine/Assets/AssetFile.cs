using System.Text;

namespace Pivran.Engine;

/// <summary>One file of a container or a source folder, on its way to becoming an asset.</summary>
public sealed class AssetFile(AssetStore store, string path, byte[] bytes)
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

    (AssetStore Store, string Path) Locate(string reference, Type type)
    {
        bool Fits(string candidate) => AssetKinds.For(candidate, type) != null;

        if (store.Index.Near(path, reference, Fits) is { } near)
            return (store, near);
        var shared = store.Index.HasShared ? store : Catalogue.SharedStore;
        if (shared?.Index.Shared(reference, Fits) is { } common)
            return (shared, common);

        var names = store.Index.VisibleFrom(path).Concat(shared?.Index.VisibleFrom("") ?? []).Where(Fits);
        var hint = Spelling.Suggest(AssetIndex.ShortName(reference), names.Select(AssetIndex.ShortName));
        throw new InvalidDataException($"There is no file '{reference}' for a {type.Name}.{hint}");
    }
}
