/*
 * Reads the authors and the narrations of their names. The collection implements IVersionedDto
 * itself instead of deriving from CollectionDto, so a "removes" key has no property to go to.
 */
using Newtonsoft.Json;

namespace Pivran.Data.Models.DTO;

/// <summary>The file "authors.json".</summary>
public sealed class AuthorCollectionDto : IVersionedDto
{
    [JsonProperty("list")] public List<AuthorDto>? List { get; set; }
    [JsonProperty("version")] public int Version { get; set; }
}

public sealed class AuthorDto
{
    /// <summary>
    /// Both the list and its entries can be null, so each entry needs a check of its own.
    /// </summary>
    [JsonProperty("audio")] public List<AudioDto?>? Audio { get; set; }
    [JsonProperty("id")] public int Id { get; set; }
    [JsonProperty("name")] public string? Name { get; set; }
    /// <summary>
    /// Text here, whereas the type of an activity, a lesson or a story is a number.
    /// </summary>
    [JsonProperty("type")] public string? Type { get; set; }
    [JsonProperty("version")] public int Version { get; set; }
}

/// <summary>The narration of an author's name.</summary>
public sealed class AudioDto
{
    [JsonProperty("audio")] public string? Audio { get; set; }
    [JsonProperty("duration")] public int Duration { get; set; }
    [JsonProperty("voices_id")] public int VoicesId { get; set; }
}
