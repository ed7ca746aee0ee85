/*
 * Reads lessons together with their activities. Those with skeletal animation arrive under a
 * second key beside the inherited list, so code that wants every lesson has to go through both.
 */
using Newtonsoft.Json;

namespace Pivran.Data.Models.DTO;

/// <summary>The file "lessons.json"; the lessons with skeletal animation come in a list of their own.</summary>
public sealed class LessonCollectionDto : CollectionDto<LessonDto>
{
    /// <summary>
    /// Null when the file lacks the key, and single entries can be null too.
    /// </summary>
    [JsonProperty("list_spine")] public List<LessonDto?>? ListSpine { get; set; }
}

public sealed class LessonDto
{
    [JsonProperty("id")] public int Id { get; set; }
    [JsonProperty("name")] public string? Name { get; set; }
    [JsonProperty("description")] public string? Description { get; set; }
    [JsonProperty("thumb")] public string? Thumb { get; set; }
    [JsonProperty("levels")] public List<int>? Levels { get; set; }
    [JsonProperty("categories")] public List<int>? Categories { get; set; }
    [JsonProperty("order_by")] public int OrderBy { get; set; }
    [JsonProperty("version")] public int Version { get; set; }
    [JsonProperty("date_publish")] public long DatePublish { get; set; }
    [JsonProperty("type")] public int Type { get; set; }
    /// <summary>
    /// The key is singular though it holds an array; each element becomes an ActivityDto.
    /// </summary>
    [JsonProperty("activity")] public List<ActivityDto>? Activity { get; set; }
}
