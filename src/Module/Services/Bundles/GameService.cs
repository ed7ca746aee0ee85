using Newtonsoft.Json.Linq;
using Pivran.Support.Addressable;

namespace Pivran.Support;

public interface IGameService
{
    /// <summary>Fetches and unpacks the game unless its listed version is on the device.</summary>
    /// <exception cref="InvalidOperationException">There is no list yet, or the game is not on it.</exception>
    void DownloadGameBundle(int gameID, Action<bool>? callback);

    /// <summary>Registers the game's catalogue, after which its template can be created by address.</summary>
    void LoadGameCatalogs(int gameID, Action<bool>? callback);
}

/// <summary>Brings games from the game platform to the launcher of the QA tools.</summary>
public sealed class GameService : ServiceBase, IGameService
{
    const string KEY_GAME_BUNDLE_LAST_DOWNLOAD = "GAME_BUNDLE_LAST_VERSION_DOWNLOADED_GID_{0}";

    static readonly TaggedLog log = new("[GameService]");

    /// <summary>The games whose catalogue is registered, which holds for the rest of the run.</summary>
    readonly HashSet<int> dictResourceLoaded = [];
    GameBundleConfigData? gameBundleConfig;

    public override int GetServiceID() => (int)SupportSystem.ServiceIDs.GameService;

    public override bool IsServiceActive() => gameBundleConfig is not null;

    /// <summary>Asks for the list of games; the service is active once it has come.</summary>
    public void GetGameConfig() => StartRoutine(AskForConfig());

    public void DownloadGameBundle(int gameID, Action<bool>? callback)
    {
        var config = gameBundleConfig ?? throw new InvalidOperationException("List Game Bundle Config is null");
        var game = config.GetGame(gameID) ?? throw new InvalidOperationException($"Game ID not found:{gameID}");
        var folder = AddressableService.GameFolder;
        if (!Files.TryWithin(folder, game.path, out var zip)
            || !AddressableService.TryGameCatalogPath(gameID, game.subversion, out var catalog))
        {
            log.Error($"The files of game {gameID} would lie outside the game folder.");
            callback?.Invoke(false);
            return;
        }

        // The stored version outlives the files, which go with every new set of asset groups.
        var key = string.Format(KEY_GAME_BUNDLE_LAST_DOWNLOAD, gameID);
        if (Preferences.Has(key) && Preferences.GetString(key) == game.subversion && File.Exists(catalog))
        {
            callback?.Invoke(true);
            return;
        }

        // Unmarked, a zip of the same name is fetched anew instead of being served from disk as the new version.
        DownloadService.SetKeyItemDownloaded(zip, false);
        Preferences.Delete(key);
        Preferences.Save();

        var url = $"{config.pathDownload}/android/{game.path}";
        var downloads = SupportSystem.Require<IDownloadService>(SupportSystem.ServiceIDs.DownloadService);
        downloads.DownLoadFileInBackGround(new ItemDownload
        {
            info_item = new InfoItem(url, zip, folder),
            progressCallback = percentage => Log.Info($"{url} => {percentage}"),
            errorCallback = _ => callback?.Invoke(false),
            extractErrorCallback = _ => callback?.Invoke(false),
            extractSuccessCallback = _ =>
            {
                Preferences.SetString(key, game.subversion);
                callback?.Invoke(true);
            },
        });
    }

    public void LoadGameCatalogs(int gameID, Action<bool>? callback)
    {
        if (dictResourceLoaded.Contains(gameID))
            callback?.Invoke(true);
        else if (gameBundleConfig?.GetGame(gameID) is { } game)
            Register(game.subversion).Forget();
        else
            callback?.Invoke(false);

        async Task Register(string version)
        {
            if (await AddressableService.RegisterGameCatalog(gameID, version))
                dictResourceLoaded.Add(gameID);
            callback?.Invoke(dictResourceLoaded.Contains(gameID));
        }
    }

    IEnumerator<Yield> AskForConfig()
    {
        while (SupportSystem.Find<IApiService>(SupportSystem.ServiceIDs.APIService) is null)
            yield return Yield.Frame;

        new ApiRequest(eApiModule.PlatformGO, eApiVersion.v1, "get_game_bundle", HttpMethod.Get, null, Keep, null).SendRequest();

        void Keep(bool succeeded, object? data)
        {
            if (succeeded && data is JObject config)
                gameBundleConfig = config.ToObject<GameBundleConfigData>();
        }
    }
}
