using Newtonsoft.Json;

namespace Pivran.Data.Models.DTO;

/// <summary>One file of a course bundle: the complete list of one kind of content. Its removals are never applied.</summary>
public abstract class CollectionDto<TItem> : IVersionedDto
{
    [JsonProperty("removes")] public List<int>? Removes { get; set; }
    [JsonProperty("list")] public List<TItem>? List { get; set; }
    [JsonProperty("version")] public int Version { get; set; }
}
