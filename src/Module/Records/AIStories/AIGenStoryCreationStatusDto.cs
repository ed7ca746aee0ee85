/*
 * Mirrors the server's JSON answer on whether a new story may be created, with the quota nested
 * inside; the model classes' FromDto methods turn it into what the rest of the program uses.
 */
using Newtonsoft.Json;

namespace Pivran.Data.Models.DTO;

public sealed class AIGenStoryCreationStatusDto
{
    [JsonProperty("can_create")] public bool CanCreate { get; set; }
    [JsonProperty("wait_time_seconds")] public int WaitTimeSeconds { get; set; }
    [JsonProperty("next_available_at")] public string? NextAvailableAt { get; set; }
    [JsonProperty("quota")] public AIGenStoryQuotaDto? Quota { get; set; }
}

public sealed class AIGenStoryQuotaDto
{
    [JsonProperty("user_id")] public string? UserId { get; set; }
    [JsonProperty("mode")] public string? Mode { get; set; }
    [JsonProperty("limit")] public int? Limit { get; set; }
    [JsonProperty("daily_limit")] public int? DailyLimit { get; set; }
    [JsonProperty("remaining")] public int Remaining { get; set; }
    [JsonProperty("reset_at")] public string? ResetAt { get; set; }

    /// <summary>
    /// A present limit wins even when it is 0; with no limit and a daily_limit of 3 this gives 3.
    /// </summary>
    [JsonIgnore] public int EffectiveLimit => Limit ?? DailyLimit ?? 0;
}
