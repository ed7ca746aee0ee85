using System.Security.Cryptography;
using System.Text;
using Pivran.Game.Helper;
using Pivran.Support;
using Pivran.Support.ImageCache;

namespace Pivran.Game.Services.Internal;

/// <summary>Turns addresses into textures of bounded size: from memory, else from disk, else from the network.</summary>
public sealed class ImageService : ServiceBase, IImageService
{
    const string DownloadPrefix = "img_temp_";

    readonly Dictionary<(string Url, int MaxSize), Texture> memoryCache = [];
    readonly Dictionary<(string Url, int MaxSize), Task<Texture>> activeTasks = [];
    readonly SpareTextures spareTextures = new();
    readonly Lock taskLock = new();
    Dictionary<InternalImageCategory, string> diskCachePaths = [];

    public override int GetServiceID() => (int)SupportSystem.ServiceIDs.ImageService;

    public override void InitService(SupportSystem host)
    {
        base.InitService(host);

        // A disk that refuses must not keep the service from being registered.
        Log.Guard(InitImageFolders);
        Log.Guard(DeleteAbandonedDownloads);
    }

    public void InitImageFolders()
    {
        diskCachePaths = Enum.GetValues<InternalImageCategory>()
            .ToDictionary(category => category, category => Path.Combine(Folders.Persistent, "images", category.ToString()));
        foreach (var folder in diskCachePaths.Values)
            Directory.CreateDirectory(folder);
    }

    public void GetImage(ImageRequest? request)
    {
        if (request is { Url.Length: > 0 })
            Serve(request).Forget();
        else
            request?.ErrorCallback?.Invoke("Yêu cầu hoặc URL không hợp lệ.");
    }

    public Texture? GetAtHand(string url)
    {
        var sizes = memoryCache.Where(known => known.Key.Url == url && !known.Value.IsDestroyed).OrderBy(known => known.Key.MaxSize);
        return sizes.LastOrDefault().Value is { } largest ? spareTextures.Lend(largest) : null;
    }

    /// <summary>Loads the pictures one after another, and stops at the first failure.</summary>
    public void PreloadImageList(ImageListRequest? request)
    {
        if (request is { Urls.Count: > 0 })
            Preload(request, [.. request.Urls]).Forget();
        else
            request?.ErrorCallback?.Invoke("Yêu cầu hoặc danh sách URL không hợp lệ.");
    }

    public void Release(Texture texture) => spareTextures.TakeBack(texture);

    public void ClearMemoryCache()
    {
        foreach (var texture in memoryCache.Values)
            texture.Destroy();
        memoryCache.Clear();
        spareTextures.Clear();
        DebugPivran.Log(() => "Image Memory Cache đã được dọn dẹp.");
    }

    public void ClearDiskCache(InternalImageCategory category)
    {
        if (!diskCachePaths.TryGetValue(category, out var folder) || !Directory.Exists(folder))
            return;

        try
        {
            Files.Delete(folder);
            Directory.CreateDirectory(folder);
            DebugPivran.Log(() => $"Disk cache cho loại '{category}' đã được dọn dẹp.");
        }
        catch (Exception error)
        {
            DebugPivran.LogError(() => $"Lỗi khi dọn dẹp cache cho '{category}': {error.Message}");
        }
    }

    public void ClearAllDiskCaches() => Array.ForEach(Enum.GetValues<InternalImageCategory>(), ClearDiskCache);

    protected override void OnDestroy() => ClearMemoryCache();

    static void DeleteAbandonedDownloads()
    {
        if (Directory.Exists(Folders.Temporary))
            Array.ForEach(Directory.GetFiles(Folders.Temporary, $"*{DownloadPrefix}*"), File.Delete);
    }

    async Task Serve(ImageRequest request)
    {
        try
        {
            var texture = await GetTextureAsync(request.Url!, request.Category, request.MaxSize, request.IsPriority);
            Log.Guard(request.SuccessCallback, spareTextures.Lend(texture));
        }
        catch (Exception error)
        {
            DebugPivran.LogError(() => $"Lỗi khi xử lý yêu cầu ảnh cho {request.Url}: {error.Message}\n{error.StackTrace}");
            request.ErrorCallback?.Invoke(error.Message);
        }
    }

    async Task Preload(ImageListRequest request, string?[] urls)
    {
        try
        {
            var completed = 0;
            foreach (var url in urls.Where(url => !string.IsNullOrEmpty(url)))
            {
                await GetTextureAsync(url!, request.Category, request.MaxSize, request.IsPriority);
                Log.Guard(request.ProgressCallback, (float)++completed / urls.Length);
            }

            Log.Guard(request.SuccessCallback);
        }
        catch (Exception error)
        {
            DebugPivran.LogError(() => $"Lỗi khi tải trước danh sách ảnh. Lỗi: {error.Message}\n{error.StackTrace}");
            request.ErrorCallback?.Invoke(error.Message);
        }
    }

    Task<Texture> GetTextureAsync(string url, InternalImageCategory category, int maxSize, bool isPriority)
    {
        var key = (url, maxSize);
        if (memoryCache.GetValueOrDefault(key).OrNull() is { } known)
            return Task.FromResult(known);

        var file = GetOptimizedFilePath(url, maxSize, category);
        lock (taskLock)
            return activeTasks.GetValueOrDefault(key) ?? (activeTasks[key] = LoadAndCacheImageAsync());

        // Begins with a worker's job, so it never ends before it has been entered above.
        async Task<Texture> LoadAndCacheImageAsync()
        {
            try
            {
                return memoryCache[key] = await LoadTextureFromDiskAsync(file) ?? await Download(url, maxSize, isPriority, file);
            }
            finally
            {
                lock (taskLock)
                    activeTasks.Remove(key);
            }
        }
    }

    string GetOptimizedFilePath(string url, int maxSize, InternalImageCategory category)
    {
        var digest = Convert.ToHexString(MD5.HashData(Encoding.ASCII.GetBytes(url)));
        return Path.Combine(diskCachePaths[category], $"{digest}_{maxSize}x{maxSize}.png");
    }

    /// <summary>Null when there is no file. One that cannot be read is deleted, so that the picture is fetched again.</summary>
    static Task<Texture?> LoadTextureFromDiskAsync(string file) => Worker.Run(() =>
    {
        try
        {
            return File.Exists(file) ? Texture.Decode(File.ReadAllBytes(file)) : null;
        }
        catch (Exception error) when (error is InvalidDataException or IOException)
        {
            Files.Delete(file);
            return null;
        }
    });

    static async Task<Texture> Download(string url, int maxSize, bool isPriority, string file)
    {
        var download = Path.Combine(Folders.Temporary, $"{DownloadPrefix}{Guid.NewGuid()}");
        await DownloadHelper.Instance.DownloadFileAsync(url, download, isPriority);
        return await Worker.Run(() =>
        {
            var bytes = File.ReadAllBytes(download);
            File.Delete(download);
            var texture = Resize(Texture.Decode(bytes), maxSize);
            Files.Write(file, texture.EncodePng());
            return texture;
        });
    }

    /// <summary>A copy in pixels that fits the size; the original is destroyed.</summary>
    static Texture Resize(Texture original, int maxSize)
    {
        var aspect = (float)original.Width / original.Height;
        var size = Math.Max(original.Width, original.Height) <= maxSize ? original.Size
            : aspect > 1 ? new Vector2(maxSize, maxSize / aspect)
            : new Vector2(aspect * maxSize, maxSize);
        size = Vector2.Max(Vector2.Round(size), Vector2.One);

        var copy = original.Scaled((int)size.X, (int)size.Y);
        original.Destroy();
        return copy;
    }
}
