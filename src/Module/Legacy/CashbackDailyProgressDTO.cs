using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json;

namespace Pivran.Data.Models.DTO;

/// <summary>The JSON form of a day's record.</summary>
public sealed record CashbackDailyProgressDTO(
    [property: JsonProperty("story_id")] int StoryId,
    [property: JsonProperty("profile_id")] int ProfileId,
    [property: JsonProperty("progress_date")] string? ProgressDate,
    [property: JsonProperty("is_reading_task_completed")] bool IsReadingTaskCompleted,
    [property: JsonProperty("activities_completed")] int ActivitiesCompleted,
    [property: JsonProperty("total_activities")] int? TotalActivities,
    [property: JsonProperty("activities_list")] string? ActivitiesList,
    [property: JsonProperty("last_updated_timestamp")] long LastUpdatedTimestamp)
{
    [return: NotNullIfNotNull(nameof(day))]
    public static CashbackDailyProgressDTO? FromDomain(CashbackDailyProgress? day) => day == null ? null : new(
        day.StoryId, day.ProfileId, day.ProgressDate, day.IsReadingTaskCompleted, day.ActivitiesCompleted, day.TotalActivities,
        day.ActivitiesList, day.LastUpdatedTimestamp);

    public CashbackDailyProgress ToDomain() => new()
    {
        StoryId = StoryId,
        ProfileId = ProfileId,
        ProgressDate = ProgressDate ?? "",
        IsReadingTaskCompleted = IsReadingTaskCompleted,
        ActivitiesCompleted = ActivitiesCompleted,
        TotalActivities = TotalActivities,
        ActivitiesList = ActivitiesList ?? "[]",
        LastUpdatedTimestamp = LastUpdatedTimestamp,
    };
}
