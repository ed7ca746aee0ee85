using Newtonsoft.Json;

namespace Pivran.Model.Game.Activity;

/// <summary>One entry of an activity's "list_word.json": a word that it uses and where its bundle lies on the server.</summary>
public sealed class WordInfo
{
    [JsonProperty("id")] public int ID { get; set; }
    [JsonProperty("path")] public string? Path { get; set; }
    [JsonProperty("path_bundle")] public string? PathBundle { get; set; }
    [JsonProperty("type")] public int Type { get; set; }
    [JsonProperty("version")] public int Version { get; set; }
}

/// <summary>An activity's "word.json".</summary>
public sealed class WordDataContainer
{
    [JsonProperty("course_id")] public int CourseId { get; set; }
    [JsonProperty("word")] public List<WordDetail>? Words { get; set; }
}

/// <summary>A word's text and which of its pictures, videos and clips the activity uses, in order.</summary>
public sealed class WordDetail
{
    [JsonProperty("id")] public int Id { get; set; }
    [JsonProperty("text")] public string? Text { get; set; }
    [JsonProperty("images")] public List<int>? ImageIds { get; set; }
    [JsonProperty("videos")] public List<int>? VideoIds { get; set; }
    [JsonProperty("audios")] public List<int>? AudioIds { get; set; }
    [JsonProperty("effects")] public List<int>? EffectIds { get; set; }
    [JsonProperty("animations")] public List<int>? AnimationIds { get; set; }
}
