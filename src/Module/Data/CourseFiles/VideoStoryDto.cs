/*
 * Lists video stories with their subtitles, read from JSON by key. Only the collection has a
 * version; the entries have none.
 */
using Newtonsoft.Json;

namespace Pivran.Data.Models.DTO;

/// <summary>The file "video_stories.json".</summary>
public sealed class VideoStoryCollectionDto : CollectionDto<VideoStoryDto>;

public sealed class VideoStoryDto
{
    [JsonProperty("id")] public int Id { get; set; }
    [JsonProperty("name")] public string? Name { get; set; }
    [JsonProperty("path")] public string? Path { get; set; }
    [JsonProperty("thumb")] public string? Thumb { get; set; }
    [JsonProperty("duration")] public int Duration { get; set; }
    [JsonProperty("date_publish")] public long DatePublish { get; set; }
    [JsonProperty("categories")] public List<int>? Categories { get; set; }
    /// <summary>
    /// One entry for each subtitle file, null when the key is absent.
    /// </summary>
    [JsonProperty("subtitles")] public List<VideoSubtitleDto>? Subtitles { get; set; }
}

/// <summary>
/// Pairs a language with the path of its subtitles; either can be null.
/// </summary>
public sealed class VideoSubtitleDto
{
    [JsonProperty("lang")] public string? Lang { get; set; }
    [JsonProperty("path")] public string? Path { get; set; }
}
