using Newtonsoft.Json;

namespace Pivran.Support;

/// <summary>The game platform's list of game bundles.</summary>
public sealed class GameBundleConfigData
{
    [JsonProperty("game_bundle")] public List<GameBundle>? gameBundles;
    [JsonProperty("path_download")] public string? pathDownload;

    public GameBundle? GetGame(int gameId) => gameBundles?.Find(bundle => bundle.gameId == gameId);
}

public sealed class GameBundle
{
    [JsonProperty("game_id")] public int gameId;
    [JsonProperty("subversion", NullValueHandling = NullValueHandling.Ignore)] public string subversion = "";

    /// <summary>Below the download base, and below the game folder on the device.</summary>
    [JsonProperty("path", NullValueHandling = NullValueHandling.Ignore)] public string path = "";
}
