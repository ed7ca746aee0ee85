using Newtonsoft.Json;

namespace Pivran.Engine;

/// <summary>A catalogue as the packer writes it: which container holds which assets.</summary>
public sealed record CatalogueFile(
    [property: JsonProperty("containers", Required = Required.Always)] IReadOnlyList<CatalogueEntry> Containers)
{
    public string ToJson() => JsonConvert.SerializeObject(this, Formatting.Indented);
}

/// <param name="IsGroup">The file arrives in the folder of the asset groups; otherwise it lies beside the catalogue.</param>
public sealed record CatalogueEntry(
    [property: JsonProperty("file", Required = Required.Always)] string File,
    [property: JsonProperty("isGroup")] bool IsGroup,
    [property: JsonProperty("assets", Required = Required.Always)] IReadOnlyList<string> Assets);
