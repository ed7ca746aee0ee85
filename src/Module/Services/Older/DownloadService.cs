using Pivran.Config;

namespace Pivran.Support;

public interface IDownloadService
{
    void DownLoadFileInBackGround(ItemDownload item);

    void DownLoadFilePriority(ItemDownload item);
}

/// <summary>
/// The older download service, which only asset and game bundles still use. After every change it makes a pass over its
/// list: serves what is on disk, merges jobs of one address, probes the network and starts the first fifteen.
/// </summary>
public sealed class DownloadService : ServiceBase, IDownloadService
{
    const int maxDownload = 15;
    const int DOWNLOAD_MAX_RETRY_COUNT = 3;
    static readonly TimeSpan ProbeLimit = TimeSpan.FromSeconds(10);

    List<ItemDownloadService> listInfoDownloading = [];

    /// <summary>What follows the last slash; empty without one.</summary>
    public static string GetName(string path) => path.Contains('/') ? path[(path.LastIndexOf('/') + 1)..] : "";

    public static void SetKeyItemDownloaded(string path, bool isComplete) => Preferences.SetInt(path, isComplete ? 1 : 0);

    public static bool CheckItemDownloaded(string path) => Preferences.GetInt(path) != 0;

    public override int GetServiceID() => (int)SupportSystem.ServiceIDs.DownloadService;

    public void DownLoadFileInBackGround(ItemDownload item) => AddInfoToListDownload([item], isPriority: false);

    public void DownLoadFilePriority(ItemDownload item) => AddInfoToListDownload([item], isPriority: true);

    public void DownLoadListFileInBackGround(ListItemDownload? list) => AddListInfoToListDownload(list, isPriority: false);

    public void DownLoadListFilePriority(ListItemDownload? list) => AddListInfoToListDownload(list, isPriority: true);

    public void DeleteDirectory(string path)
    {
        if (Directory.Exists(path))
            Files.Delete(path);
    }

    void AddListInfoToListDownload(ListItemDownload? list, bool isPriority) =>
        AddInfoToListDownload([.. list?.ToJobs() ?? []], isPriority);

    void AddInfoToListDownload(List<ItemDownload> jobs, bool isPriority)
    {
        if (jobs.Count == 0)
            return;

        foreach (var job in jobs)
        {
            job.isPriority = isPriority;
            listInfoDownloading.Add(new(job));
        }

        StartDownloadListFile().Forget();
    }

    async Task StartDownloadListFile()
    {
        ServeFromDisk();
        if (listInfoDownloading.Count == 0)
            return;

        CheckDuplicateItemDownload();
        listInfoDownloading = [.. listInfoDownloading.OrderBy(entry => entry.isDownloading ? 0 : entry.info.isPriority ? 1 : 2)];

        if (await IsConnected())
            StartTransfers();
        else
            WarnPriorityJobs();
    }

    void ServeFromDisk()
    {
        foreach (var entry in listInfoDownloading.Take(maxDownload).Reverse().ToList())
        {
            var path = entry.info.info_item.path;
            if (entry.isDownloading || !File.Exists(path))
                continue;

            if (!CheckItemDownloaded(path))
            {
                Log.Guard(() => File.Delete(path));
            }
            else if (listInfoDownloading.Remove(entry))
            {
                Log.Guard(entry.info.progressCallback, (object)100);
                Deliver(entry.info);
            }
        }
    }

    void CheckDuplicateItemDownload()
    {
        var firstOf = new Dictionary<string, ItemDownload>();
        listInfoDownloading.RemoveAll(entry =>
        {
            if (firstOf.TryAdd(entry.info.info_item.url, entry.info))
                return false;

            firstOf[entry.info.info_item.url].Absorb(entry.info);
            return true;
        });
    }

    static async Task<bool> IsConnected()
    {
        if (!Device.IsNetworkReachable)
            return false;

        foreach (var address in ServerSettings.ProbeUrls)
        {
            if ((await WebGet.Fetch(address, timeLimit: ProbeLimit)).IsSuccess)
                return true;
        }

        return false;
    }

    void StartTransfers()
    {
        // Looked up anew each time: a job that fails at once changes the list.
        while (listInfoDownloading.Take(maxDownload).FirstOrDefault(entry => !entry.isDownloading) is { } waiting)
        {
            waiting.isDownloading = true;
            Transfer(waiting).Forget();
        }
    }

    // They stay listed, and call back a second time if a later pass gets their file.
    void WarnPriorityJobs()
    {
        foreach (var job in listInfoDownloading.Select(entry => entry.info).Where(job => job.isPriority).ToList())
        {
            SetKeyItemDownloaded(job.info_item.path, false);
            Log.Guard(job.errorCallback, job.Record);
        }
    }

    async Task Transfer(ItemDownloadService entry)
    {
        var job = entry.info;
        var arrived = false;
        try
        {
            SetKeyItemDownloaded(job.info_item.path, false);
            arrived = await Fetch(job);
        }
        catch (Exception error) when (error is UriFormatException or ArgumentException)
        {
            Log.Info($"Download Failed: {job.info_item.url}");
        }

        // The mark comes before the next pass, which would take an unmarked file for a partial one.
        if (arrived)
            SetKeyItemDownloaded(job.info_item.path, true);
        RemoveInfoDownload(entry);

        if (arrived)
            Deliver(job);
        else
            Log.Guard(job.errorCallback, job.Record);
    }

    void RemoveInfoDownload(ItemDownloadService entry)
    {
        listInfoDownloading.Remove(entry);
        StartDownloadListFile().Forget();
    }

    static async Task<bool> Fetch(ItemDownload job)
    {
        var address = job.info_item.url;
        using var transfer = await FileTransfer.To(job.info_item.path);
        for (var retries = 0; retries <= DOWNLOAD_MAX_RETRY_COUNT; retries++)
        {
            Log.Info($"[Vandrel]Download: {address}");
            var result = await transfer.Fetch(HttpCall.ParseUrl(address), (received, total) =>
            {
                if (total > 0)
                    job.progressCallback?.Invoke(Math.Min(100, (int)MathF.Ceiling(received * 100f / total)));
            });
            if (result is not { State: HttpState.Finished, Response: { } answer })
            {
                Log.Info($"Download Failed: {address}");
                continue;
            }

            if (answer.IsSuccess)
                Log.Info($"[Vandrel]Download success: {address}");
            else
                Log.Warning(ServerRefusal.Describe(answer));
            return answer.IsSuccess;
        }

        return false;
    }

    static void Deliver(ItemDownload job)
    {
        Log.Guard(job.successCallback, job.Record);
        if (string.IsNullOrEmpty(job.info_item.path_extract))
            return;

        var unpacked = false;
        Log.Guard(() => ZipUtil.Extract(job.info_item.path, job.info_item.path_extract, () => unpacked = true));
        Log.Guard(unpacked ? job.extractSuccessCallback : job.extractErrorCallback, job.Record);
    }

    sealed class ItemDownloadService(ItemDownload job)
    {
        public readonly ItemDownload info = job;
        public bool isDownloading;
    }
}
