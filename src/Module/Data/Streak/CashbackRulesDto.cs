using Newtonsoft.Json;

namespace Pivran.Data.Models;

public sealed class CashbackRulesDto
{
    [JsonProperty("rules")] public RulesDto? Rules { get; set; }
}

public sealed class RulesDto
{
    [JsonProperty("streak_required")] public int StreakRequired { get; set; }
    [JsonProperty("end_date")] public long EndDate { get; set; }
    [JsonProperty("number_of_stories_completed_per_day")] public int NumberOfStoriesCompletedPerDay { get; set; }
    [JsonProperty("percentage_of_reading_completed")] public int PercentageOfReadingCompleted { get; set; }
    [JsonProperty("percentage_of_game_completed")] public int PercentageOfGameCompleted { get; set; }
    [JsonProperty("domain_dashboard")] public string? DomainDashboard { get; set; }
}
