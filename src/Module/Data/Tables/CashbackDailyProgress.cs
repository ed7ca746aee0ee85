using System.Diagnostics.CodeAnalysis;
using SQLite;

namespace Pivran.Data.Models.ORM;

/// <summary>What one child did with one story on one day of the reading streak.</summary>
public sealed class CashbackDailyProgress
{
    [PrimaryKey, AutoIncrement] public int Id { get; set; }
    public int storyId { get; set; }
    public int profileId { get; set; }
    public string? progressDate { get; set; } = Models.CashbackDailyProgress.Today;
    public bool isReadingTaskCompleted { get; set; }
    public int activitiesCompleted { get; set; }
    public int? totalActivities { get; set; }
    public string? activitiesList { get; set; } = "[]";
    public long lastUpdatedTimestamp { get; set; } = Clock.UnixSeconds;

    [return: NotNullIfNotNull(nameof(day))]
    public static CashbackDailyProgress? FromDomain(Models.CashbackDailyProgress? day) => day == null ? null : new()
    {
        storyId = day.StoryId,
        profileId = day.ProfileId,
        progressDate = day.ProgressDate,
        isReadingTaskCompleted = day.IsReadingTaskCompleted,
        activitiesCompleted = day.ActivitiesCompleted,
        totalActivities = day.TotalActivities,
        activitiesList = day.ActivitiesList ?? "[]",
        lastUpdatedTimestamp = day.LastUpdatedTimestamp,
    };

    public Models.CashbackDailyProgress ToDomain() => new()
    {
        StoryId = storyId,
        ProfileId = profileId,
        ProgressDate = progressDate ?? "",
        IsReadingTaskCompleted = isReadingTaskCompleted,
        ActivitiesCompleted = activitiesCompleted,
        TotalActivities = totalActivities,
        ActivitiesList = activitiesList ?? "[]",
        LastUpdatedTimestamp = lastUpdatedTimestamp,
    };
}
