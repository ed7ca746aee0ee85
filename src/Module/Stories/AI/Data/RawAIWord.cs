using Newtonsoft.Json;
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.AIStory;

/// <summary>A word file of an AI story. Its further keys (video, colours, phonics) are of no use to this reader.</summary>
public sealed class RawAIWord : RawWord
{
    [JsonProperty("audio")] public new List<RawAIAudio> Audio { get; set; } = [];
    [JsonProperty("name_display")] public string? NameDisplay { get; set; }
    [JsonProperty("path_word")] public string? PathWord { get; set; }
}

public sealed class RawAIAudio : RawAudio
{
    [JsonProperty("duration")] public int Duration { get; set; }
}
