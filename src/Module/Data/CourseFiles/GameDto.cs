/*
 * Names and pictures the games of a course, read from JSON by key, inside the list that
 * CollectionDto supplies.
 */
using Newtonsoft.Json;

namespace Pivran.Data.Models.DTO;

/// <summary>The file "games.json".</summary>
public sealed class GameCollectionDto : CollectionDto<GameDto>;

public sealed class GameDto
{
    [JsonProperty("id")] public int Id { get; set; }
    [JsonProperty("name")] public string? Name { get; set; }
    [JsonProperty("description")] public string? Description { get; set; }
    [JsonProperty("path_image")] public string? PathImage { get; set; }
    /// <summary>
    /// The version of this entry, apart from that of the file.
    /// </summary>
    [JsonProperty("version")] public int Version { get; set; }
}
