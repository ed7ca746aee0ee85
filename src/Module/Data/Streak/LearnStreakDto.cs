using Newtonsoft.Json;

namespace Pivran.Data.Models;

/// <summary>The server's view of one child's streak on one day.</summary>
public sealed class LearnStreakDto
{
    [JsonProperty("profile_id")] public string? ProfileId { get; set; }
    [JsonProperty("course_id")] public int CourseId { get; set; }
    [JsonProperty("date")] public long Date { get; set; }
    [JsonProperty("num_stories")] public int NumStories { get; set; }
    [JsonProperty("stories")] public List<Dictionary<string, LearnStreakStoryDto?>?>? Stories { get; set; }
    [JsonProperty("current_learn_streak")] public int CurrentLearnStreak { get; set; }
    [JsonProperty("previous_learn_streak")] public int PreviousLearnStreak { get; set; }
    [JsonProperty("max_learn_streak")] public int MaxLearnStreak { get; set; }
    [JsonProperty("version")] public long Version { get; set; }
}

public sealed class LearnStreakStoryDto
{
    [JsonProperty("read")] public bool Read { get; set; }
    [JsonProperty("play")] public LearnStreakPlayDto? Play { get; set; }
}

public sealed class LearnStreakPlayDto
{
    [JsonProperty("completed_act_ids")] public List<string>? CompletedActIds { get; set; }
    [JsonProperty("total")] public int Total { get; set; }
}
