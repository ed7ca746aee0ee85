using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Pivran.Manager.Story.Shared;

/// <summary>
/// The file "{wordId}.json": a word, or the whole sentence of a text block. Only its first picture and first sound are used.
/// </summary>
public class RawWord
{
    [JsonProperty("word_id")] public int WordId { get; set; }
    [JsonProperty("text")] public string? Text { get; set; }
    [JsonProperty("image")] public List<RawWordImageLink> ImageLinks { get; set; } = [];
    [JsonProperty("audio")] public List<RawAudio> Audio { get; set; } = [];

    [OnDeserialized]
    void DropEmptyEntries(StreamingContext context)
    {
        ImageLinks.RemoveAll(image => image is null);
        Audio.RemoveAll(audio => audio is null);
    }
}

public class RawAudio
{
    [JsonProperty("link")] public string? Link { get; set; }
    [JsonProperty("sync_data")] public List<RawSyncData> SyncData { get; set; } = [];

    [OnDeserialized]
    void DropEmptyEntries(StreamingContext context) => SyncData.RemoveAll(timing => timing is null);
}

/// <summary>When one word is spoken, and its first and last character in the text.</summary>
public class RawSyncData
{
    [JsonProperty("w")] public string? Word { get; set; }
    [JsonProperty("s")] public int StartTimeMs { get; set; }
    [JsonProperty("e")] public int EndTimeMs { get; set; }
    [JsonProperty("ts")] public int IndexStart { get; set; }
    [JsonProperty("te")] public int IndexEnd { get; set; }
}

public class RawWordImageLink
{
    [JsonProperty("id")] public int Id { get; set; }
    [JsonProperty("link")] public string? Link { get; set; }
    [JsonProperty("file_path")] public string? FilePath { get; set; }
}
