/*
 * Reads the packaged manifest once at start, then tells whether a group needs downloading, starts
 * or joins its download, and passes asset loads on to Catalogue. InitService starts Initialize and
 * keeps its task in starting; DownloadGroupRoutine awaits it, so an early request waits for the
 * manifest. FindGroup looks a group up, GroupDownload.IsOnDevice judges it, and a GroupDownload
 * held in running fetches it. A manifest with a new version first clears the marks and the folder
 * of the groups. The callback methods wrap the task methods through Answer.
 */
using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json;
using Pivran.Config;
using Pivran.Game.Helper;

namespace Pivran.Support.Addressable;

/// <summary>Keeps the asset groups on the device in step with the packaged manifest, and loads assets by address.</summary>
public sealed class AddressableService : ServiceBase, IAddressableService
{
    const string ManifestFile = "ab_info.json";
    const string ManifestVersionKey = "AG_ManifestVersion";

    static readonly TaggedLog log = new("[AddressableService]");

    /// <summary>
    /// Keys are compared by reference, which works because FindGroup hands out the instances of the
    /// one loaded manifest. An ended download stays here until a later request has to start a new
    /// one.
    /// </summary>
    readonly Dictionary<AddressableGroupInfo, GroupDownload> running = [];
    string? baseCDNUrl;
    bool isAddressableInited;
    Locator? resourceLocator;
    AddressableManifest? addressableManifest;
    /// <summary>
    /// Completed from the outset, so a download asked for before InitService does not hang: it
    /// finds no manifest and returns false.
    /// </summary>
    Task starting = Task.CompletedTask;

    /// <summary>Where games are unpacked, with their catalogues.</summary>
    public static string GameFolder => Path.Combine(Catalogue.GroupFolder, "Games");

    /// <summary>False when the version would lead out of the game folder.</summary>
    public static bool TryGameCatalogPath(int gameID, string version, [NotNullWhen(true)] out string? path) =>
        Files.TryWithin(GameFolder, $"catalog_{gameID}_{version}.json", out path);

    public override int GetServiceID() => (int)SupportSystem.ServiceIDs.AddressableService;

    public override void InitService(SupportSystem host)
    {
        starting = Initialize();
        starting.Forget();
        base.InitService(host);
    }

    /// <summary>True once catalogue and manifest have been read: before that nobody could tell what needs downloading.</summary>
    public override bool IsServiceActive() => base.IsServiceActive() && isAddressableInited;

    /// <summary>
    /// Counts for downloads started after this call; a running one keeps the address it was built
    /// with.
    /// </summary>
    public void SetBaseCDN(string url) => baseCDNUrl = url;

    public bool HasKey(string? key) => resourceLocator?.HasKey(key) ?? false;

    public void LoadAssets<T>(string? address, Action<AssetHandle<T>>? callback) where T : class
    {
        if (string.IsNullOrEmpty(address))
        {
            Log.Info("Load Addressable with Empty Asset Name");
            callback?.Invoke(AssetHandle<T>.Empty);
            return;
        }

        Catalogue.Load(address, callback);
    }

    public void ReleaseAssets<T>(AssetHandle<T>? handle) where T : class
    {
        if (handle is { IsValid: true })
            handle.Release();
    }

    public void LoadGameCatalogs(int gameID, string version, Action<bool>? callback) =>
        Answer(RegisterGameCatalog(gameID, version), callback).Forget();

    /// <summary>
    /// An unknown group gives false, just as one on the device does; only the log tells them apart.
    /// The check can also change things: IsOnDevice deletes damaged bundles and clears the mark,
    /// after which this answers true.
    /// </summary>
    public bool IsNeedDownload(string groupName) => FindGroup(groupName) is { } group && !GroupDownload.IsOnDevice(group);

    public Task<bool> DownloadGroupAsync(string groupName, Action<float>? onProgress = null) =>
        DownloadGroupRoutine(groupName, onProgress, failedAttempts: null);

    /// <param name="total_retry">The attempts that count as spent already.</param>
    public void DownloadGroup(string groupName, Action<bool>? callback, Action<float>? onProgress = null, int total_retry = 0) =>
        Answer(DownloadGroupRoutine(groupName, onProgress, total_retry), callback).Forget();

    static async Task Answer(Task<bool> work, Action<bool>? callback)
    {
        var succeeded = await work;
        callback?.Invoke(succeeded);
    }

    internal static async Task<bool> RegisterGameCatalog(int gameID, string version) =>
        TryGameCatalogPath(gameID, version, out var path) && await Catalogue.Register(path) is not null;

    async Task Initialize()
    {
        await LoadAssetDownloadData();
        resourceLocator = Catalogue.Main;
        // Reached after a failed manifest read too, as LoadAssetDownloadData logs and returns. The
        // service then counts as active, but FindGroup returns null.
        isAddressableInited = true;
    }

    async Task LoadAssetDownloadData()
    {
        var path = Path.Combine(Folders.Packaged, ManifestFile);
        log.Info($"Loading {ManifestFile} from: {path}");
        var file = await WebGet.Read(path);
        if (!file.IsSuccess)
        {
            log.Error($"Failed to load addressable info from {path}");
            log.Error($"Error: {file.Error}");
            log.Error($"Result: {file.Outcome}");
            return;
        }

        try
        {
            // Stored before StartAfresh runs, so an exception there is logged below but leaves the
            // groups available to FindGroup.
            addressableManifest = JsonConvert.DeserializeObject<AddressableManifest>(file.Text);
            if (addressableManifest is not { groups: { } groups })
            {
                log.Error("Failed to parse addressable manifest or manifest is empty");
                return;
            }

            if (SimpleStorageHelper.GetStringForKey(ManifestVersionKey) != addressableManifest.version)
                StartAfresh(groups, addressableManifest.version);
            log.Info($"Loaded manifest with {groups.Count} groups");
        }
        catch (Exception error)
        {
            log.Error($"Error parsing addressable manifest: {error.Message}");
        }
    }

    static void StartAfresh(List<AddressableGroupInfo> groups, string version)
    {
        log.Info($"New manifest version detected: {version}. Clearing cache.");

        // The flags go first: should the folder not go, the old groups in it must not pass for the new ones.
        groups.ForEach(GroupDownload.Unmark);
        Files.Delete(Catalogue.GroupFolder);
        Files.CreateFolder(Catalogue.GroupFolder);
        // Written last: if a step above throws, the old version stays stored and the next start
        // clears again.
        SimpleStorageHelper.SetStringForKey(ManifestVersionKey, version);
    }

    AddressableGroupInfo? FindGroup(string groupName)
    {
        if (addressableManifest?.groups is not { } groups)
        {
            log.Error("Addressable manifest not loaded");
            return null;
        }

        // Names match whatever their case, and the first match wins. The ?. lets a null entry in
        // the manifest's list pass without an exception.
        var found = groups.Find(group => string.Equals(group?.groupName, groupName, StringComparison.OrdinalIgnoreCase));
        if (found is null)
            log.Error($"Group '{groupName.ToLowerInvariant()}' not found in manifest");
        return found;
    }

    async Task<bool> DownloadGroupRoutine(string groupName, Action<float>? onProgress, int? failedAttempts)
    {
        await starting;
        if (FindGroup(groupName) is not { } group)
            return false;
        if (GroupDownload.IsOnDevice(group))
            return true;

        // A second request joins the download that is under way.
        if (!running.TryGetValue(group, out var download) || download.Outcome.IsCompleted)
            running[group] = download = new GroupDownload(group, baseCDNUrl ?? ServerSettings.MediaBaseUrl, failedAttempts);
        // The constructor has already started the run. A joining caller adds only its handler
        // here; its failedAttempts has no effect on the download under way.
        download.Progressed += onProgress;
        return await download.Outcome;
    }
}
