namespace Pivran.Support;

/// <summary>Reads one asset out of a bundle file, which it fetches first when it is missing.</summary>
public class AssetbundleService : ServiceBase
{
    public static string GetFileName(string? path) => path?[(path.LastIndexOf('/') + 1)..] ?? "";

    public override int GetServiceID() => (int)SupportSystem.ServiceIDs.AssetbundleService;

    public virtual Task<T?> ResourceGetAssetInBundle<T>(RecordBundleInfo info) where T : class => GetAssetWord<T>(info);

    /// <param name="onDone">Runs after a download, before the asset is read; not when the file was there already.</param>
    public virtual Task<T?> ResourceGetAssetInBundle<T>(
        string bundleName, string? assetName, string localPath, string url, Action<object>? onDone, Action<object?>? onError)
        where T : class => GetAssetWord<T>(new RecordBundleInfo
        {
            bundle_name = bundleName,
            asset_name = assetName ?? "",
            bundle_local_path = localPath,
            bundle_download_link = url,
            on_failed = onError,
            on_done = status =>
            {
                onDone?.Invoke(status);
                Log.Info($"Loaded Bundle Done:{bundleName}/{assetName}/{url}/{localPath}");
            },
        });

    /// <summary>Null when the file cannot be had, is no bundle, or lacks the asset.</summary>
    public async Task<T?> GetAssetWord<T>(RecordBundleInfo info) where T : class
    {
        if (string.IsNullOrEmpty(info.bundle_name) || string.IsNullOrEmpty(info.asset_name))
            return null;
        if (!File.Exists(info.bundle_local_path) && !await Fetch(info))
            return null;

        Log.Info($"Load Bundle from file:{info.bundle_local_path}");
        var bundle = AssetContainer.Open(info.bundle_local_path!);
        var asset = bundle?.Load<T>(GetFileName(info.asset_name));
        bundle?.Close(destroyLoaded: false);
        return asset;
    }

    public Task DownloadAssetBundle(RecordBundleInfo info) => Fetch(info);

    static async Task<bool> Fetch(RecordBundleInfo info)
    {
        var path = info.bundle_local_path ?? "";
        var url = info.bundle_download_link ?? "";
        Log.Info($"DownloadAssetBundle: #0{path} => {url} / {GetFileName(path.Length > 0 ? path : url)}");
        if (!File.Exists(path))
        {
            if (url.Length == 0)
            {
                info.on_failed?.Invoke(null);
                return false;
            }

            if (await Download(url, path, info.on_progress) is { } failure)
            {
                Log.Info($"Download Bundle Failed: {url}");
                info.on_failed?.Invoke(failure);
                return false;
            }
        }

        info.on_done?.Invoke(1);
        return true;
    }

    /// <summary>Ends with null, or with the record of the failure. A job can report both; the first report counts.</summary>
    static Task<object?> Download(string url, string path, Action<int>? onProgress)
    {
        var ended = new TaskCompletionSource<object?>();
        SupportSystem.Require<IDownloadService>(SupportSystem.ServiceIDs.DownloadService).DownLoadFilePriority(new ItemDownload
        {
            info_item = new InfoItem(url, path),
            successCallback = _ => ended.TrySetResult(null),
            errorCallback = failure => ended.TrySetResult(failure),
            progressCallback = percentage => onProgress?.Invoke((int)percentage),
        });
        return ended.Task;
    }
}
