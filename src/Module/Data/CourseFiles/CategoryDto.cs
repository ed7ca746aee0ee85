/*
 * Lists the categories of a course, read from JSON by key; the collection itself adds nothing to
 * CollectionDto.
 */
using Newtonsoft.Json;

namespace Pivran.Data.Models.DTO;

/// <summary>The file "categories.json".</summary>
public sealed class CategoryCollectionDto : CollectionDto<CategoryDto>;

public sealed class CategoryDto
{
    [JsonProperty("id")] public int Id { get; set; }
    [JsonProperty("name")] public string? Name { get; set; }
    [JsonProperty("thumb")] public string? Thumb { get; set; }
    [JsonProperty("order_by")] public int OrderBy { get; set; }
    /// <summary>
    /// Belongs to this one category; the collection has its own version.
    /// </summary>
    [JsonProperty("version")] public int Version { get; set; }
}
