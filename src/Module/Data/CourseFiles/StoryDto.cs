/*
 * Reads stories with their title narration, files and activities. As with lessons, a second list
 * stands beside the inherited one, and both must be read to see every story. The activities are
 * the same ActivityDto that lessons use.
 */
using Newtonsoft.Json;

namespace Pivran.Data.Models.DTO;

/// <summary>The file "stories.json"; the stories with skeletal animation come in a list of their own.</summary>
public sealed class StoryCollectionDto : CollectionDto<StoryDto>
{
    /// <summary>
    /// Can be null as a whole or in single entries.
    /// </summary>
    [JsonProperty("list_spine")] public List<StoryDto?>? ListSpine { get; set; }
}

public sealed class StoryDto
{
    [JsonProperty("id")] public int Id { get; set; }
    /// <summary>
    /// Read from a key of its own, independently of id above.
    /// </summary>
    [JsonProperty("story_id")] public int StoryId { get; set; }
    [JsonProperty("name")] public string? Name { get; set; }
    [JsonProperty("description")] public string? Description { get; set; }
    [JsonProperty("story_info")] public StoryInfoDto? StoryInfo { get; set; }
    [JsonProperty("thumb")] public string? Thumb { get; set; }
    /// <summary>
    /// An id, not a name; the same key fills WritentAuthorId in StoryDataDto.
    /// </summary>
    [JsonProperty("writent")] public int Writent { get; set; }
    [JsonProperty("illustrated")] public int Illustrated { get; set; }
    [JsonProperty("voices_id")] public int VoicesId { get; set; }
    [JsonProperty("levels")] public List<int>? Levels { get; set; }
    [JsonProperty("categories")] public List<int>? Categories { get; set; }
    [JsonProperty("font")] public int Font { get; set; }
    [JsonProperty("file")] public string? File { get; set; }
    [JsonProperty("file_bundle")] public string? FileBundle { get; set; }
    [JsonProperty("order_by")] public int OrderBy { get; set; }
    [JsonProperty("version")] public int Version { get; set; }
    /// <summary>
    /// Wider than int, so values above 2,147,483,647 still fit; 0 when the key is absent.
    /// </summary>
    [JsonProperty("date_publish")] public long DatePublish { get; set; }
    [JsonProperty("activity")] public List<ActivityDto>? Activity { get; set; }
}

/// <summary>A story's kind and the narration of its title.</summary>
public sealed class StoryInfoDto
{
    [JsonProperty("audio")] public string? Audio { get; set; }
    [JsonProperty("duration")] public int Duration { get; set; }
    [JsonProperty("type")] public int Type { get; set; }
    /// <summary>
    /// Goes through JsonTextConverter, as the property of that name in StoryInfoActivityDto does;
    /// the two should stay alike.
    /// </summary>
    [JsonProperty("sync_data"), JsonConverter(typeof(JsonTextConverter))] public string? SyncData { get; set; }
}
