/*
 * Lists interactive videos, each tied by id to a game and a series, and read from JSON by key
 * within CollectionDto's list.
 */
using Newtonsoft.Json;

namespace Pivran.Data.Models.DTO;

/// <summary>The file "interactive_videos.json".</summary>
public sealed class InteractiveVideoCollectionDto : CollectionDto<InteractiveVideoDto>;

public sealed class InteractiveVideoDto
{
    [JsonProperty("id")] public int Id { get; set; }
    [JsonProperty("game_id")] public int GameId { get; set; }
    [JsonProperty("series_id")] public int SeriesId { get; set; }
    [JsonProperty("name")] public string? Name { get; set; }
    [JsonProperty("thumb")] public string? Thumb { get; set; }
    [JsonProperty("content_path")] public string? ContentPath { get; set; }
    /// <summary>
    /// Entries here have no "version" key of their own, only this one.
    /// </summary>
    [JsonProperty("content_version")] public int ContentVersion { get; set; }
    /// <summary>
    /// The key is "order", not "order_by" as in lessons and stories.
    /// </summary>
    [JsonProperty("order")] public int Order { get; set; }
    [JsonProperty("date_publish")] public long DatePublish { get; set; }
}
