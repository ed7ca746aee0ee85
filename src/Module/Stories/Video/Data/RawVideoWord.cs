using Newtonsoft.Json;
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.VideoStory;

/// <summary>A word file that carries a preview picture or the music. Links lead from the file's own folder.</summary>
public sealed class RawVideoWord
{
    [JsonProperty("word_id")] public int WordId { get; set; }
    [JsonProperty("text")] public string? Text { get; set; }
    [JsonProperty("image")] public List<RawVideoImage> Image { get; set; } = [];
    [JsonProperty("audio")] public List<RawVideoAudio> Audio { get; set; } = [];
}

public sealed class RawVideoImage : RawWordImageLink;

public sealed class RawVideoAudio : RawWordImageLink;
