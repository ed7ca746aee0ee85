using System.Globalization;

namespace Pivran.Data.Models;

/// <summary>What one child did with one story on one UTC day.</summary>
public sealed class CashbackDailyProgress
{
    public static string Today => Clock.UtcNow.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    public int StoryId { get; set; }
    public int ProfileId { get; set; }
    public string ProgressDate { get; set; } = Today;
    public bool IsReadingTaskCompleted { get; set; }
    public int ActivitiesCompleted { get; set; }

    /// <summary>Unknown, which is not the same as 0, until a play has reported it.</summary>
    public int? TotalActivities { get; set; }

    /// <summary>The ids of the played activities as a JSON array.</summary>
    public string ActivitiesList { get; set; } = "[]";
    public long LastUpdatedTimestamp { get; set; } = Clock.UnixSeconds;
}
