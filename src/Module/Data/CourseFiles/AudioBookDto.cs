/*
 * Describes the audio books of a course as they come in JSON. The collection inherits its list,
 * removals and version from CollectionDto and only fixes the item type.
 */
using Newtonsoft.Json;

namespace Pivran.Data.Models.DTO;

/// <summary>The file "audio_books.json".</summary>
public sealed class AudioBookCollectionDto : CollectionDto<AudioBookDto>;

public sealed class AudioBookDto
{
    /// <summary>
    /// Separate from audio_book_id below: the two keys are read independently, and nothing here
    /// makes them equal.
    /// </summary>
    [JsonProperty("id")] public int Id { get; set; }
    [JsonProperty("audio_book_id")] public int AudioBookId { get; set; }
    [JsonProperty("name")] public string? Name { get; set; }
    [JsonProperty("description")] public string? Description { get; set; }
    [JsonProperty("thumb_image")] public string? ThumbImage { get; set; }
    [JsonProperty("file")] public string? File { get; set; }
    [JsonProperty("size")] public string? Size { get; set; }
    [JsonProperty("duration")] public int Duration { get; set; }
    [JsonProperty("content")] public string? Content { get; set; }
    [JsonProperty("extra")] public string? Extra { get; set; }
    /// <summary>
    /// Ids only. Null means that the key was absent or null, while an empty JSON array gives an
    /// empty list.
    /// </summary>
    [JsonProperty("levels")] public List<int>? Levels { get; set; }
    [JsonProperty("categories")] public List<int>? Categories { get; set; }
    [JsonProperty("version")] public int Version { get; set; }
    [JsonProperty("date_publish")] public long DatePublish { get; set; }
}
