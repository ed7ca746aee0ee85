using System.Collections.Concurrent;

namespace Pivran.Engine;

/// <summary>A set of files that become assets on request. Each is made once; a failure is logged and never remembered.</summary>
public abstract class AssetStore(string name, AssetIndex index)
{
    /// <summary>The wait for another thread is limited, since damaged files may name each other in a circle.</summary>
    static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(1);

    readonly ConcurrentDictionary<(string Path, Type Kind), object> loaded = new();
    readonly ConcurrentDictionary<string, Lock> making = new();
    IReadOnlyList<string>? names;

    public string Name => name;

    public AssetIndex Index => index;

    /// <summary>Every path in lower case, in a fixed order.</summary>
    public IReadOnlyList<string> Names => names ??= [.. index.Paths.Select(path => path.ToLowerInvariant())];

    /// <summary>Names are whole paths, file names, or file names without extension.</summary>
    public bool Contains(string assetName) => index.Named(assetName).Any();

    /// <summary>The asset, or null when it is missing, damaged or of another kind.</summary>
    public T? Load<T>(string assetName) where T : class
    {
        if (Find<T>(assetName) is not { } path)
            return null;
        try
        {
            return (T)Decode(path, typeof(T));
        }
        catch (AssetException error)
        {
            return Report<T>(error);
        }
    }

    public async Task<T?> LoadAsync<T>(string assetName) where T : class
    {
        if (Find<T>(assetName) is not { } path)
            return null;
        try
        {
            return (T)await DecodeAsync(path, typeof(T));
        }
        catch (AssetException error)
        {
            // A load that was overtaken by the closing of its container has not met a damaged file.
            return this is AssetContainer { IsClosed: true } ? null : Report<T>(error);
        }
    }

    /// <summary>The plain content of a file, or null when it is missing or damaged.</summary>
    public byte[]? ReadBytes(string assetName)
    {
        try
        {
            return index.Named(assetName).FirstOrDefault() is { } path ? OpenFile(path).Bytes : null;
        }
        catch (AssetException error)
        {
            return Report<byte[]>(error);
        }
    }

    /// <summary>The content of one of the index's paths. Called from any thread.</summary>
    protected abstract byte[] Read(string path);

    /// <summary>Lets go of what was loaded; those who still hold it keep it, unless it is destroyed as well.</summary>
    internal void Forget(bool destroy)
    {
        if (destroy)
            foreach (var asset in loaded.Values.OfType<EngineObject>())
            {
                (asset as SceneObject)?.DestroyNow();
                (asset as Texture ?? (asset as Sprite)?.Texture)?.Destroy();
                asset.IsDestroyed = true;
            }
        loaded.Clear();
    }

    /// <summary>One of the index's paths as it lies in the store.</summary>
    public AssetFile OpenFile(string path) => new(this, path, Explaining(path, () => Read(path)));

    /// <summary>Makes the asset, as the program will when it needs it.</summary>
    /// <exception cref="AssetException">The file is damaged, holds another type, or names what does not exist.</exception>
    public void Check(string path) => Decode(path, typeof(object));

    /// <inheritdoc cref="Check"/>
    internal object Decode(string path, Type type)
    {
        var kind = AssetKinds.For(path, type)!;
        var asset = Alive(path, kind) ?? Make(path, kind);
        return type.IsInstanceOfType(asset)
            ? asset
            : throw new AssetException(path, $"It holds a {asset.GetType().Name}, not a {type.Name}.");
    }

    internal async Task<object> DecodeAsync(string path, Type type)
    {
        var kind = AssetKinds.For(path, type)!;
        if (!kind.NeedsMainThread)
            return await Worker.Run(() => Decode(path, type));

        var isLoaded = loaded.ContainsKey((path, kind.Type));
        await Worker.Run(() =>
        {
            if (!isLoaded)
                DecodeNeeds(path);
        });
        return Decode(path, type);
    }

    /// <summary>Spares the main thread the pictures and sounds of a template, and returns them.</summary>
    internal IReadOnlyCollection<object> DecodeNeeds(string path)
    {
        var needs = OpenFile(path).Needs(withComments: false);
        ConcurrentBag<object> decoded = [];

        // Skeletons take longest, and begin first.
        var files = needs.Where(need => !IsCutIntoParts(need.Store, need.Path))
            .OrderByDescending(need => Path.GetExtension(need.Path) == ".skeleton");
        Parallel.ForEach(Partitioner.Create(files, EnumerablePartitionerOptions.NoBuffering), need =>
        {
            if (DecodeAhead(need) is { } asset)
                decoded.Add(asset);
        });
        return decoded;

        // A skeleton reads its own picture part by part, and has no use for the whole.
        bool IsCutIntoParts(AssetStore store, string file) =>
            Path.GetExtension(file) == ".svg" && needs.Contains((store, Path.ChangeExtension(file, ".skeleton")));
    }

    static object? DecodeAhead((AssetStore Store, string Path) file)
    {
        try
        {
            return AssetKinds.For(file.Path, typeof(object)) is { NeedsMainThread: false } kind
                ? file.Store.Decode(file.Path, kind.Type)
                : null;
        }
        catch (AssetException)
        {
            // Whoever really needs the file reports it.
            return null;
        }
    }

    object? Alive(string path, AssetKind kind) =>
        loaded.TryGetValue((path, kind.Type), out var asset) && asset is not EngineObject { IsDestroyed: true } ? asset : null;

    /// <summary>Threads that want one file at once, as skeletons want their common base, wait for the first of them.</summary>
    object Make(string path, AssetKind kind)
    {
        var turn = making.GetOrAdd(path, _ => new());
        var hasTurn = turn.TryEnter(LongestWait);
        try
        {
            if (Alive(path, kind) is { } made)
                return made;
            var fresh = Explaining(path, () => kind.Decode(OpenFile(path)));
            return loaded.AddOrUpdate(
                (path, kind.Type), fresh, (_, present) => present is EngineObject { IsDestroyed: true } ? fresh : present);
        }
        finally
        {
            if (hasTurn)
                turn.Exit();
        }
    }

    string? Find<T>(string assetName) => index.Named(assetName).FirstOrDefault(path => AssetKinds.For(path, typeof(T)) != null);

    T? Report<T>(Exception error) where T : class
    {
        Log.Error($"[Assets] {Name}: {error.Message}");
        return null;
    }

    /// <summary>Decoders of outside data fail in many ways; callers get one, with the file's name.</summary>
    static T Explaining<T>(string path, Func<T> work)
    {
        try
        {
            return work();
        }
        catch (Exception error) when (error is not AssetException)
        {
            throw new AssetException(path, error.Message, error);
        }
    }
}
