using Newtonsoft.Json;

namespace Pivran.Game.Model.SyncData;

/// <summary>The server's copy of one child's progress. A missing key keeps its default; a null stays null.</summary>
public sealed class SyncData
{
    [JsonProperty("current_model")] public string? CurrentModel { get; set; }
    [JsonProperty("version")] public int Version { get; set; }
    [JsonProperty("model")] public ModelData? Model { get; set; } = new();
}

public sealed class ModelData
{
    [JsonProperty("story")] public StoryProgress? Story { get; set; } = new();
    [JsonProperty("reading_challenge")] public StoryProgress? ReadingChallenge { get; set; } = new();
    [JsonProperty("audiobook")] public AudioBookProgress? AudioBook { get; set; } = new();
    [JsonProperty("lesson")] public LessonProgress? Lesson { get; set; } = new();
    [JsonProperty("video")] public VideoProgress? Video { get; set; } = new();
}

public sealed class SyncProfileAPIResponse
{
    [JsonProperty("status")] public string? Status { get; set; } = "";
    [JsonProperty("message")] public string? Message { get; set; } = "";
    [JsonProperty("code")] public int Code { get; set; }
    [JsonProperty("data")] public SyncData? Data { get; set; } = new();

    [JsonIgnore] public bool IsSuccess => Status?.ToLowerInvariant() == "success";
}
