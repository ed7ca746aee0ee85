using Newtonsoft.Json;

namespace Pivran.Data.Models.DTO;

/// <summary>The course resource manifest: which bundles are current, and where all content lies.</summary>
public sealed class AppData
{
    [JsonProperty("p_i")] public PathInstall? PathInstall { get; set; }
    [JsonProperty("d")] public PathDownload? PathDownload { get; set; }
    [JsonProperty("g_b")] public List<GameBundleInfo>? GameBundles { get; set; }
}

/// <summary>The courses by their id, and the base addresses of their bundles.</summary>
public sealed class PathInstall
{
    [JsonProperty("c")] public Dictionary<string, CourseInfo?>? Courses { get; set; }
    [JsonProperty("p_c")] public string? PathCourseInstallZip { get; set; }
    [JsonProperty("p_c_b")] public string? PathCourseInstallBundle { get; set; }
    [JsonProperty("p_t_w")] public string? PathThumbWeb { get; set; }
}

public sealed class CourseInfo
{
    [JsonProperty("p")] public string? PathZip { get; set; }
    [JsonProperty("p_b")] public string? PathBundle { get; set; }
    [JsonProperty("v")] public int Version { get; set; }
}

public sealed class GameBundleInfo
{
    [JsonProperty("game_id")] public int GameId { get; set; }
    [JsonProperty("subversion")] public string? Subversion { get; set; }
    [JsonProperty("path")] public string? Path { get; set; }
}
