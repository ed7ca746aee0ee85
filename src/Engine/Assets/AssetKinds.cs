namespace Pivran.Engine;

/// <summary>Which files become which assets. A new kind of asset is one line here.</summary>
public static class AssetKinds
{
    static readonly AssetKind[] All =
    [
        Kind(file => new TextAsset(file.Name, file.Text), ".json", ".txt", ".srt", ".sql"),
        Kind(file => AudioClip.Decode(file.Bytes, file.ClipName), ".ogg", ".mp3", ".wav"),
        Kind(file => new VideoClip(file.Name, file.Bytes), ".mp4", ".webm"),
        Kind(SkeletonReader.Read, ".skeleton"),
        Kind(file => new FrameClipData(file.Text), ".clip"),
        Kind(StringTable.Read, ".strings"),
        Kind(file => Sprite.Decode(file.Bytes, file.Name), ".svg", ".png", ".jpg", ".jpeg", ".webp"),
        Kind(file => Texture.Decode(file.Bytes, file.Name), ".svg", ".png", ".jpg", ".jpeg", ".webp"),
        MainThreadKind(SceneFile.ReadTemplate, SceneFile.Extension),
        MainThreadKind(SceneFile.ReadConfig, SceneFile.ConfigExtension),
    ];

    /// <summary>Whether some kind of asset is made of a file with this name.</summary>
    public static bool IsAsset(string path) => For(path, typeof(object)) != null;

    /// <summary>Whether the file is a text that may name other files, which must then be packed with it.</summary>
    internal static bool NamesOthers(string path) =>
        Path.GetExtension(path) is SceneFile.Extension or SceneFile.ConfigExtension or ".skeleton";

    internal static bool IsAssetType(Type type) => type != typeof(object) && All.Any(kind => kind.Type == type);

    /// <summary>
    /// A kind that makes plain objects (configuration records) may turn out to be any type that no other kind makes.
    /// </summary>
    internal static AssetKind? For(string path, Type wanted) => Array.Find(All, kind =>
        kind.Extensions.Any(extension => path.EndsWith(extension, StringComparison.OrdinalIgnoreCase))
        && (wanted.IsAssignableFrom(kind.Type) || kind.Type == typeof(object) && !IsAssetType(wanted)));

    /// <summary>A kind that a worker thread can decode.</summary>
    static AssetKind Kind<T>(Func<AssetFile, T> decode, params string[] extensions) where T : class =>
        new(typeof(T), extensions, decode, NeedsMainThread: false);

    static AssetKind MainThreadKind<T>(Func<AssetFile, T> decode, params string[] extensions) where T : class =>
        new(typeof(T), extensions, decode, NeedsMainThread: true);
}

sealed record AssetKind(Type Type, string[] Extensions, Func<AssetFile, object> Decode, bool NeedsMainThread);
