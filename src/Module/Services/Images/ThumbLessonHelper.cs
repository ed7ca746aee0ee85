using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;
using Pivran.Config;

namespace Pivran.Helper;

/// <summary>Puts lesson thumbnails into images: one load for each path, and a copy on disk for the next run.</summary>
public sealed class ThumbLessonHelper
{
    /// <summary>A cover takes more than a megabyte, and a map may have a thousand. More are kept only while in use.</summary>
    public const int KeptInMemory = 24;

    static readonly TaggedLog log = new("[ThumbLessonHelper]");

    static ThumbLessonHelper? _instance;

    /// <summary>Loads under way and ended ones, which makes this the cache in memory too. The last asked for is last.</summary>
    readonly OrderedDictionary<string, SharedLoad> _loadingTasks = [];
    readonly HashSet<Texture> _beingSaved = [];
    readonly Lock _cacheLock = new();
    readonly string _diskCachePath = Path.Combine(Folders.Persistent, "LessonThumbnails");

    static ThumbLessonHelper() => Runtime.OnReset(() => _instance = null);

    ThumbLessonHelper() => InitializeDiskCache();

    public static ThumbLessonHelper Instance => _instance ??= new();

    /// <summary>A load that fails leaves the image as it was. A shared one is given up when nobody waits for it any more.</summary>
    public async Task LoadImageFromURLAsync(string? url, Image? targetImage, CancellationToken cancellationToken = default)
    {
        if (string.IsNullOrEmpty(url) || targetImage.IsMissing())
        {
            log.Warning($"Invalid parameters - url: {url}, targetImage: {targetImage}");
            return;
        }

        var load = LoadFromDiskOrNetworkAsync(url);
        load.Waiters++;
        Sprite? sprite;
        using (cancellationToken.Register(load.Leave))
            sprite = await load.Outcome;
        if (!cancellationToken.IsCancellationRequested)
            load.Leave();

        // A recycled image may show another lesson by the time that somebody else's load ends.
        if (sprite is not null && !targetImage.IsMissing() && !cancellationToken.IsCancellationRequested)
        {
            targetImage.Sprite = sprite;
            load.GivenTo.Add(targetImage);
        }

        ReleaseOldest();
    }

    void ReleaseOldest()
    {
        lock (_cacheLock)
        {
            foreach (var (url, load) in _loadingTasks.SkipLast(KeptInMemory).ToList())
            {
                if (load.IsInUse || load.Sprite is { } saved && _beingSaved.Contains(saved.Texture))
                    continue;

                _loadingTasks.Remove(url);
                load.Sprite?.Texture.Destroy();
                load.Sprite?.Destroy();
            }
        }
    }

    void InitializeDiskCache()
    {
        try
        {
            var existed = Directory.Exists(_diskCachePath);
            Directory.CreateDirectory(_diskCachePath);
            log.Info($"{(existed ? "Using existing" : "Created")} disk cache directory: {_diskCachePath}");
        }
        catch (Exception error)
        {
            log.Error($"Failed to initialize disk cache: {error.Message}");
        }
    }

    static string GetCacheFileName(string url) => $"{Base64Url.EncodeToString(MD5.HashData(Encoding.UTF8.GetBytes(url)))}.png";

    string GetCacheFilePath(string url) => Path.Combine(_diskCachePath, GetCacheFileName(url));

    SharedLoad LoadFromDiskOrNetworkAsync(string url)
    {
        lock (_cacheLock)
        {
            // A load that gives no sprite is replaced, or one bad moment would blank the thumbnail for the whole run.
            if (_loadingTasks.Remove(url, out var load) && !load.IsInVain)
                log.Info($"Already loading, waiting for completion: {url}");
            else
                load = new(token => LoadImageWithCachingAsync(url, token));
            _loadingTasks.Add(url, load);
            return load;
        }
    }

    /// <summary>Never fails: what goes wrong is logged and ends with null.</summary>
    async Task<Sprite?> LoadImageWithCachingAsync(string url, CancellationToken token)
    {
        var file = GetCacheFilePath(url);
        try
        {
            if (File.Exists(file))
            {
                var sprite = await Worker.Run(() => Sprite.Decode(File.ReadAllBytes(file)), token);
                log.Info($"Loaded from disk cache: {url}");
                return sprite;
            }
        }
        catch (InvalidDataException)
        {
            // A damaged file: the download replaces it.
        }
        catch (Exception error)
        {
            log.Warning($"Failed to load from disk cache {file}: {error.Message}");
        }

        return await LoadSpriteFromNetworkAndSaveToDiskAsync(CourseInstallConfig.LessonThumbBaseURL + url, file, token);
    }

    async Task<Sprite?> LoadSpriteFromNetworkAndSaveToDiskAsync(string fullUrl, string cacheFilePath, CancellationToken token)
    {
        try
        {
            var answer = await WebGet.Fetch(fullUrl, token);
            if (!answer.IsSuccess)
            {
                log.Error($"Failed to load image from {fullUrl}: {answer.Error}");
                return null;
            }

            var sprite = await Worker.Run(() => Sprite.Decode(answer.Bytes), token);
            SaveTextureToDiskAsync(sprite.Texture, cacheFilePath).Forget();
            log.Info($"Successfully loaded from network: {fullUrl}");
            return sprite;
        }
        catch (OperationCanceledException)
        {
            log.Info($"Image loading cancelled for URL: {fullUrl}");
        }
        catch (Exception error)
        {
            log.Error($"Exception while loading image from {fullUrl}: {error.Message}");
        }

        return null;
    }

    /// <summary>Goes on when the cover is scrolled away: once released, it must come back without the server.</summary>
    async Task SaveTextureToDiskAsync(Texture texture, string cacheFilePath)
    {
        _beingSaved.Add(texture);
        try
        {
            await Worker.Run(() => Files.Write(cacheFilePath, texture.EncodePng()));
            log.Info($"Saved to disk cache: {cacheFilePath}");
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            log.Error($"Failed to save texture to disk: {error.Message}");
        }

        _beingSaved.Remove(texture);
    }

    sealed class SharedLoad
    {
        readonly CancellationTokenSource stop = new();

        public SharedLoad(Func<CancellationToken, Task<Sprite?>> load) => Outcome = load(stop.Token);

        public Task<Sprite?> Outcome { get; }

        public int Waiters { get; set; }

        public HashSet<Image> GivenTo { get; } = [];

        public Sprite? Sprite => Outcome.IsCompletedSuccessfully ? Outcome.Result : null;

        public bool IsInVain => Outcome.IsCompleted ? Sprite is null : stop.IsCancellationRequested;

        public bool IsInUse => Waiters > 0 || GivenTo.Any(image => !image.IsMissing() && image.Sprite == Sprite);

        /// <summary>The last one stops the load, if it still runs.</summary>
        public void Leave()
        {
            if (--Waiters == 0)
                stop.Cancel();
        }
    }
}
