using Newtonsoft.Json;

namespace Pivran.Manager;

/// <summary>How far the work on a game has come.</summary>
public enum eGameConfigStatus { DoneDevRoundOne, FixbugOrCR, POCheck, PODone }

/// <summary>One game, as the "game.json" in its folder describes it.</summary>
public record struct GameConfigData
{
    public int Index { get; set; }
    [JsonProperty("name")] public string? Name { get; set; }
    [JsonProperty("id")] public int GameID { get; set; }
    [JsonProperty("code")] public string? GameCode { get; set; }

    /// <summary>The address of the game's template.</summary>
    [JsonProperty("address")] public string? AssetKey { get; set; }

    /// <summary>The game's folder among the sources.</summary>
    public string? AssetPath { get; set; }
    public bool IsActive { get; set; }
    [JsonProperty("status")] public eGameConfigStatus Status { get; set; }

    /// <summary>The template came with the program, not in an archive of its own.</summary>
    public bool IsLocalBuild { get; set; }
}

/// <summary>The table of games.</summary>
public sealed record GameConfigSO(List<GameConfigData>? ListGameConfigs)
{
    const string EntryFile = "game.json";

    /// <summary>Reads the entry of every game that the program was built with.</summary>
    public static GameConfigSO Gather() => new([.. Catalogue.Main.Index.Named(EntryFile).Select(ReadEntry)]);

    /// <summary>An empty record when there is no such game.</summary>
    public GameConfigData Find(int gameId) => ListGameConfigs?.Find(game => game.GameID == gameId) ?? default;

    static GameConfigData ReadEntry(string path, int index)
    {
        var game = JsonConvert.DeserializeObject<GameConfigData>(Catalogue.LoadNow<TextAsset>(path)!.Text);
        return game with
        {
            Index = index,
            AssetPath = AssetIndex.FolderOf(path),
            IsActive = true,
            IsLocalBuild = Catalogue.Main.HasKey(game.AssetKey),
        };
    }
}
