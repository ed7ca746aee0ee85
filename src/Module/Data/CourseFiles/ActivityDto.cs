/*
 * Carries one activity from JSON into objects, with the story it plays nested two levels deep:
 * ActivityDto holds StoryDataDto, which holds StoryInfoActivityDto. Json.NET fills the properties
 * by their JSON keys, so the C# names can change freely but the keys cannot. A key that is absent
 * leaves 0 or null behind.
 */
using Newtonsoft.Json;

namespace Pivran.Data.Models.DTO;

/// <summary>An activity of a lesson or of a story; either owner is named by <see cref="LessonId"/>.</summary>
public sealed class ActivityDto
{
    /// <summary>
    /// The owner's id, also where the owner is a story; an id alone therefore does not tell which
    /// kind of owner it belongs to.
    /// </summary>
    [JsonProperty("lesson_id")] public int LessonId { get; set; }
    [JsonProperty("story_id")] public int StoryId { get; set; }
    [JsonProperty("activity_id")] public int ActivityId { get; set; }
    [JsonProperty("game_main_id")] public int GameMainId { get; set; }
    [JsonProperty("name")] public string? Name { get; set; }
    [JsonProperty("type")] public int Type { get; set; }
    [JsonProperty("order_by")] public int OrderBy { get; set; }
    /// <summary>
    /// Text, unlike the numbers around it, so it has to be parsed before any arithmetic.
    /// </summary>
    [JsonProperty("file_size")] public string? FileSize { get; set; }
    [JsonProperty("url_download")] public string? UrlDownload { get; set; }
    [JsonProperty("version")] public int Version { get; set; }
    [JsonProperty("name_display")] public string? NameDisplay { get; set; }
    /// <summary>
    /// Null when the JSON has no story_data; check it before reaching for StoryInfo, which can be
    /// null as well.
    /// </summary>
    [JsonProperty("story_data")] public StoryDataDto? StoryData { get; set; }
}

/// <summary>The story that a story activity plays.</summary>
public sealed class StoryDataDto
{
    [JsonProperty("story_id")] public int StoryId { get; set; }
    [JsonProperty("name")] public string? Name { get; set; }
    [JsonProperty("story_info")] public StoryInfoActivityDto? StoryInfo { get; set; }
    [JsonProperty("thumb")] public string? Thumb { get; set; }
    /// <summary>
    /// The key is spelled as in the JSON. With the spelling mended, nothing would bind and the id
    /// would stay 0.
    /// </summary>
    [JsonProperty("writent")] public int WritentAuthorId { get; set; }
    [JsonProperty("illustrated")] public int IllustratedAuthorId { get; set; }
    [JsonProperty("voices_id")] public int VoicesId { get; set; }
    [JsonProperty("font")] public int Font { get; set; }
    [JsonProperty("file")] public string? File { get; set; }
    [JsonProperty("file_bundle")] public string? FileBundle { get; set; }
    [JsonProperty("version")] public int Version { get; set; }
}

/// <summary>
/// Has the same four keys as StoryInfoDto, but is a type of its own: a change to the format has to
/// be made in both.
/// </summary>
public sealed class StoryInfoActivityDto
{
    [JsonProperty("audio")] public string? Audio { get; set; }
    /// <summary>
    /// JsonTextConverter handles this one property in place of the serializer's own string
    /// handling.
    /// </summary>
    [JsonProperty("sync_data"), JsonConverter(typeof(JsonTextConverter))] public string? SyncData { get; set; }
    [JsonProperty("duration")] public int Duration { get; set; }
    [JsonProperty("type")] public int Type { get; set; }
}
