/// <summary>Opens the bundles of downloaded content, keeps them by the exact text of their path, and takes assets out.</summary>
public sealed class AssetBundleHelper
{
    const string Tag = "[ASSET_BUNDLE] ";
    const string PackagedMark = "StreamingAssets";

    static AssetBundleHelper? _instance;

    /// <summary>The last of a path is the one in use; loads that overlapped it left the others, which close with it.</summary>
    readonly Dictionary<string, List<AssetContainer>> loadedBundles = [];

    static AssetBundleHelper() => Runtime.OnReset(() => _instance = null);

    public static AssetBundleHelper Instance => _instance ??= new();

    public async Task<AssetContainer?> LoadBundleAsync(string? bundlePath)
    {
        if (string.IsNullOrEmpty(bundlePath))
            return Error<AssetContainer>("Đường dẫn bundle không được để trống.");
        if (Cached(bundlePath) is { } cached)
            return cached;

        Log.Info($"{Tag}Loading bundle from: {bundlePath}");
        AssetContainer? bundle;
        if (bundlePath.Contains(PackagedMark))
        {
            Log.Info($"{Tag}Reading it from StreamingAssets through a request");
            var request = await WebGet.Read(bundlePath);
            if (!request.IsSuccess)
                return Error<AssetContainer>($"{Tag}Failed to download bundle: {request.Error}");
            bundle = await AssetContainer.FromBytesAsync(request.Bytes);
        }
        else
            bundle = await AssetContainer.OpenAsync(bundlePath);

        if (bundle != null)
            Log.Info($"{Tag}Successfully loaded bundle: {bundle.Name}");
        return Keep(bundlePath, bundle);
    }

    /// <summary>Opens a folder as a bundle. From then on its path serves like a bundle's, until it is unloaded.</summary>
    public async Task<AssetContainer?> LoadFolderAsync(string folder, CancellationToken cancel)
    {
        var files = await AssetContainer.OfFolderAsync(folder);
        cancel.ThrowIfCancellationRequested();
        return Keep(folder, files);
    }

    public async Task<T?> LoadAssetAsync<T>(string? bundlePath, string? assetName) where T : class
    {
        if (string.IsNullOrEmpty(bundlePath) || string.IsNullOrEmpty(assetName))
            return Unnamed<T>();
        if (await LoadBundleAsync(bundlePath) is not { } bundle)
            return Error<T>($"Bundle load không thành công {bundlePath} - {assetName}.");
        return await bundle.LoadAsync<T>(assetName) ?? NotFound<T>(bundlePath, assetName);
    }

    /// <summary>
    /// Takes the first name that contains the text, whatever its kind, and only then tests the type. Never fails.
    /// </summary>
    public async Task<T?> LoadAssetByPartialPathAsync<T>(string? bundlePath, string? partialPath) where T : class
    {
        if (string.IsNullOrEmpty(bundlePath) || string.IsNullOrEmpty(partialPath))
            return Error<T>($"{Tag}Đường dẫn bundle hoặc phần đường dẫn asset không được để trống.");

        try
        {
            if (await LoadBundleAsync(bundlePath) is not { } bundle)
                return Error<T>($"{Tag}Không thể tải bundle từ đường dẫn: {bundlePath}");

            Log.Info($"{Tag}Bundle '{bundlePath}' chứa {bundle.Names.Count} assets");
            var wanted = partialPath.ToLowerInvariant();
            var matches = bundle.Names.Where(name => name.Contains(wanted)).ToList();

            // "12.json" also ends "112.json": a name that begins there comes first.
            if ((matches.Find(name => $"/{name}".Contains($"/{wanted}")) ?? matches.FirstOrDefault()) is not { } found)
            {
                Log.Warning($"{Tag}Không tìm thấy asset nào chứa '{partialPath}' trong bundle");
                return null;
            }

            Log.Info($"{Tag}Tìm thấy asset với đường dẫn: {found}");
            var asset = await bundle.LoadAsync<T>(found);

            // A story that is closed while it loads has met no damaged file.
            return asset is not null || bundle.IsClosed
                ? asset
                : Error<T>($"{Tag}Tải asset '{found}' thất bại hoặc không phải kiểu {typeof(T).Name}");
        }
        catch (Exception error)
        {
            return Error<T>($"{Tag}Lỗi khi tìm và tải asset: {error.Message}");
        }
    }

    /// <summary>Blocks while the bundle is opened and the asset is read.</summary>
    public T? LoadAsset<T>(string? bundlePath, string? assetName) where T : class
    {
        if (string.IsNullOrEmpty(bundlePath) || string.IsNullOrEmpty(assetName))
            return Unnamed<T>();
        return (Cached(bundlePath) ?? OpenNow(bundlePath)) is { } bundle
            ? bundle.Load<T>(assetName) ?? NotFound<T>(bundlePath, assetName)
            : null;
    }

    /// <summary>None unless it is open.</summary>
    public AssetContainer? OpenedBundle(string? bundlePath) => bundlePath is null ? null : Cached(bundlePath);

    public Sprite? LoadSprite(string? bundlePath, string? assetPath) => LoadByFileName<Sprite>(bundlePath, assetPath);

    public AudioClip? LoadAudioClip(string? bundlePath, string? assetPath) => LoadByFileName<AudioClip>(bundlePath, assetPath);

    public SceneObject? LoadGameObject(string? bundlePath, string? assetPath) =>
        LoadByFileName<SceneObject>(bundlePath, assetPath);

    public void UnloadBundle(string bundlePath, bool unloadAllLoadedObjects = true)
    {
        if (!loadedBundles.Remove(bundlePath, out var bundles))
            return;
        bundles.ForEach(bundle => bundle.Close(unloadAllLoadedObjects));
        Log.Info($"Đã giải phóng AssetBundle: {bundlePath}");
    }

    public void UnloadAllBundles(bool unloadAllLoadedObjects = true)
    {
        Log.Info("Đang giải phóng tất cả các AssetBundle...");
        foreach (var bundle in loadedBundles.Values.SelectMany(bundles => bundles))
            bundle.Close(unloadAllLoadedObjects);
        loadedBundles.Clear();
    }

    T? LoadByFileName<T>(string? bundlePath, string? assetPath) where T : class =>
        string.IsNullOrEmpty(assetPath) ? null : LoadAsset<T>(bundlePath, Path.GetFileName(assetPath));

    AssetContainer? Cached(string bundlePath) =>
        loadedBundles.GetValueOrDefault(bundlePath) is [.., { IsClosed: false } last] ? last : null;

    AssetContainer? OpenNow(string bundlePath)
    {
        Log.Warning($"{Tag}Sync loading on Android may fail for StreamingAssets. Consider using LoadAssetAsync instead.");
        if (!File.Exists(bundlePath) && !bundlePath.Contains(PackagedMark))
            return Error<AssetContainer>($"{Tag}Không tìm thấy file AssetBundle tại đường dẫn: {bundlePath}");

        Log.Info($"{Tag}Đang tải AssetBundle từ file: {bundlePath}");
        return Keep(bundlePath, AssetContainer.Open(bundlePath));
    }

    AssetContainer? Keep(string bundlePath, AssetContainer? bundle)
    {
        if (bundle == null)
            return Error<AssetContainer>($"{Tag}Không thể tải AssetBundle từ đường dẫn: {bundlePath}");
        loadedBundles[bundlePath] = [.. loadedBundles.GetValueOrDefault(bundlePath, []), bundle];
        return bundle;
    }

    static T? Unnamed<T>() where T : class => Error<T>("Đường dẫn bundle hoặc tên asset không được để trống.");

    static T? NotFound<T>(string bundlePath, string assetName) where T : class
    {
        Log.Warning($"Không tìm thấy asset '{assetName}' trong bundle '{bundlePath}'.");
        return null;
    }

    static T? Error<T>(string text) where T : class
    {
        Log.Error(text);
        return null;
    }
}
