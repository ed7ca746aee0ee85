namespace Pivran.Engine;

/// <summary>
/// Loads and creates assets by address, from the main catalogue and from those registered later; the newest wins.
/// </summary>
public static class Catalogue
{
    /// <summary>The main catalogue's file in the packaged folder.</summary>
    public const string MainFile = "catalog.json";

    static Lazy<Locator> main = new(FindMain);
    static Locator[] registered = [];

    static Catalogue() => Runtime.OnReset(() =>
    {
        registered = [];
        Sources?.Forget(destroy: false);
        main = new(FindMain);
    });

    /// <summary>Stands in for the main catalogue when set: the source folders, for the scene browser and the tests.</summary>
    public static AssetStore? Sources
    {
        get;
        set
        {
            field = value;
            main = new(FindMain);
        }
    }

    /// <summary>Where downloaded asset groups are unpacked, and games in its subfolder "Games".</summary>
    public static string GroupFolder => Path.Combine(Folders.Persistent, "AssetGroups");

    /// <summary>
    /// The catalogue that came with the program, read at its first use; empty when that fails. Safe on any thread.
    /// </summary>
    public static Locator Main => main.Value;

    internal static AssetStore? SharedStore => Main.SharedPackage?.Store;

    /// <summary>Adds the catalogue in a file; null, with the reason in the log, when it cannot be read.</summary>
    public static async Task<Locator?> Register(string path)
    {
        try
        {
            var locator = await Worker.Run(() => Locator.Read(path));
            registered = [locator, .. registered.Where(older => older.Source != path)];
            return locator;
        }
        catch (AssetException error)
        {
            Log.Error($"[Catalogue] {error.Message}");
            return null;
        }
    }

    public static bool HasKey(string? address) => Main.HasKey(address) || registered.Any(locator => locator.HasKey(address));

    /// <summary>Calls back exactly once, with a failure too: later on the main thread, or at once for an empty address.</summary>
    public static AssetHandle<T> Load<T>(string? address, Action<AssetHandle<T>>? onDone) where T : class
    {
        var handle = new AssetHandle<T>(isValid: !string.IsNullOrEmpty(address));
        Finish().Forget();
        return handle;

        async Task Finish()
        {
            if (handle.IsValid)
                await Fill(handle, address!);
            if (handle.Error != null)
                Log.Error($"[Catalogue] {handle.Error.Message}");
            onDone?.Invoke(handle);
        }
    }

    /// <summary>The asset, which stays loaded for the rest of the run.</summary>
    /// <exception cref="AssetException">It is missing or damaged.</exception>
    public static async Task<T> LoadAsync<T>(string address) where T : class => (await Require<T>(address)).Result!;

    /// <summary>Decodes a template's pictures and sounds on workers, and makes the pixels of the large pictures.</summary>
    /// <param name="windowIsOpen">Ends when the size of the pixels is known. Left out, the window is open.</param>
    public static async Task Prepare(string address, Task? windowIsOpen = null)
    {
        using var pending = PendingWork.Begin();
        await Task.Run(async () =>
        {
            var (package, path) = Find(registered, address, typeof(SceneObject));
            var pictures = package.Store.DecodeNeeds(path).OfType<Sprite>();
            await (windowIsOpen ?? Task.CompletedTask);
            Parallel.ForEach(pictures, sprite => sprite.Texture.MakePixelsAhead());
        });
    }

    /// <summary>Blocks until the asset is loaded; null, with the reason in the log, when it is missing or damaged.</summary>
    public static T? LoadNow<T>(string address) where T : class
    {
        Package? package = null;
        try
        {
            (package, var path) = Find(registered, address, typeof(T));
            var asset = (T)package.Store.Decode(path, typeof(T));
            package.Hold();
            return asset;
        }
        catch (AssetException error)
        {
            package?.Close();
            Log.Error($"[Catalogue] {error.Message}");
            return null;
        }
    }

    /// <summary>
    /// Creates the template under the parent, or beside the running scene, and ends after its start hooks have run.
    /// Destroying the object releases the template. Once the token is cancelled, nothing of it is ever drawn.
    /// </summary>
    /// <exception cref="AssetException">The template is missing or damaged.</exception>
    public static async Task<SceneObject> Create(string address, SceneObject? parent = null, CancellationToken cancel = default)
    {
        var handle = await Require<SceneObject>(address);
        GiveUpIfUnwanted(null);
        var instance = handle.Result!.Copy(parent);
        instance.Add(new TemplateLease()).DestroyToken.Register(handle.Release);
        await World.WhenStarted();
        GiveUpIfUnwanted(instance);
        return instance;

        void GiveUpIfUnwanted(SceneObject? created)
        {
            if (parent is not { IsDestroyed: true } && !cancel.IsCancellationRequested)
                return;
            created?.DestroyNow();
            handle.Release();
            cancel.ThrowIfCancellationRequested();
            throw new OperationCanceledException($"The parent of '{address}' was destroyed while it loaded.");
        }
    }

    static async Task<AssetHandle<T>> Require<T>(string address) where T : class
    {
        var handle = new AssetHandle<T>(isValid: true);
        await Fill(handle, address);
        return handle.Error == null ? handle : throw handle.Error;
    }

    static async Task Fill<T>(AssetHandle<T> handle, string address) where T : class
    {
        var known = registered;
        Package? package = null;
        try
        {
            (package, var store, var path) = await Worker.Run(() =>
            {
                var found = Find(known, address, typeof(T));
                return (found.Package, found.Package.Store, found.Path);
            });
            handle.Succeed((T)await store.DecodeAsync(path, typeof(T)), package);
        }
        catch (AssetException error)
        {
            package?.Close();
            handle.Fail(error);
        }
    }

    /// <summary>Looks in those that were registered at the time of the call, and in the main catalogue.</summary>
    static (Package Package, string Path) Find(Locator[] registered, string address, Type type)
    {
        Locator[] locators = [.. registered, Main];
        try
        {
            foreach (var locator in locators)
                if (locator.Find(address ?? "", type) is { } found)
                    return found;
        }
        catch (InvalidDataException ambiguous)
        {
            throw new AssetException(address, ambiguous.Message);
        }

        var known = locators.SelectMany(locator => locator.Index.Paths).Where(path => AssetKinds.For(path, type) != null);
        var hint = Spelling.Suggest(address ?? "", known.Select(AssetIndex.ShortName));
        throw new AssetException($"'{address}'", $"No catalogue has a {type.Name} at this address.{hint}");
    }

    static Locator FindMain() => Sources == null ? ReadMain() : Locator.Of(Sources);

    static Locator ReadMain()
    {
        var path = Path.Combine(Folders.Packaged, MainFile);
        try
        {
            return Locator.Read(path);
        }
        catch (AssetException error)
        {
            Log.Error($"[Catalogue] {error.Message}");
            return new Locator(path, []);
        }
    }

    /// <summary>Goes with the created object. An object that was never shown has no destroy hook, but its token fires.</summary>
    sealed class TemplateLease : Component;
}
