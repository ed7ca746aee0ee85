using Newtonsoft.Json;

namespace Pivran.Support.Addressable;

/// <summary>The packaged file "ab_info.json": which asset groups there are and where they come from.</summary>
public sealed class AddressableManifest
{
    public List<AddressableGroupInfo>? groups = [];
    public string platform = "";
    public string buildTime = "";

    /// <summary>A change of it empties the folder of the groups.</summary>
    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)] public string version = "";
}

[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class AddressableGroupInfo
{
    public string groupName = "";

    /// <summary>Joined to the media server's base address as it stands.</summary>
    public string downloadUrl = "";
    public string fileName = "";
    public long fileSize;
    public string version = "";
}
