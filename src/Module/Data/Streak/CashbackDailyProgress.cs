using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Newtonsoft.Json;

namespace Pivran.Data.Models;

/// <summary>What one child did with one story on one UTC day.</summary>
public sealed class CashbackDailyProgress
{
    const string DateFormat = "yyyy-MM-dd";

    public static string Today => DateOf(Clock.UnixSeconds);

    public int StoryId { get; set; }
    public int ProfileId { get; set; }
    public string ProgressDate { get; set; } = Today;
    public bool IsReadingTaskCompleted { get; set; }
    public int ActivitiesCompleted { get; set; }

    /// <summary>Unknown, which is not the same as 0, until a play has reported it.</summary>
    public int? TotalActivities { get; set; }

    /// <summary>The ids of the played activities as a JSON array.</summary>
    public string ActivitiesList { get; set; } = "[]";

    /// <summary>Like the next one, not stored: <see cref="CalculateDonePercentages"/> fills it.</summary>
    public int ReadingDonePercentage { get; set; }
    public int ActivityDonePercentage { get; set; }
    public long LastUpdatedTimestamp { get; set; } = Clock.UnixSeconds;

    [return: NotNullIfNotNull(nameof(story))]
    public static CashbackDailyProgress? FromDto(int storyId, int profileId, long dayTimestamp, LearnStreakStoryDto? story)
    {
        if (story == null) return null;

        List<int> played = [.. (story.Play?.CompletedActIds ?? []).Where(id => int.TryParse(id, out _)).Select(int.Parse)];
        var progress = new CashbackDailyProgress
        {
            StoryId = storyId,
            ProfileId = profileId,
            ProgressDate = DateOf(dayTimestamp),
            IsReadingTaskCompleted = story.Read,
            ActivitiesCompleted = played.Count,
            TotalActivities = story.Play is { Total: > 0 } play ? play.Total : null,
        };
        progress.SetActivitiesList(played);
        return progress;
    }

    /// <summary>Empty when the text cannot be read.</summary>
    public List<int> GetActivitiesList()
    {
        try
        {
            return JsonConvert.DeserializeObject<List<int>>(ActivitiesList) ?? [];
        }
        catch (JsonException)
        {
            return [];
        }
    }

    public void SetActivitiesList(List<int>? activityIds) => ActivitiesList = JsonConvert.SerializeObject(activityIds ?? []);

    /// <summary>A part whose counts are given is computed from those, the other from the record.</summary>
    public void CalculateDonePercentages(
        int? readingFinished = null, int? readingTotal = null, int? activityFinished = null, int? activityTotal = null)
    {
        ReadingDonePercentage = Percentage(readingFinished, readingTotal) ?? (IsReadingTaskCompleted ? 100 : 0);
        ActivityDonePercentage =
            Percentage(activityFinished, activityTotal) ?? Percentage(ActivitiesCompleted, TotalActivities) ?? 0;
    }

    static int? Percentage(int? finished, int? total) => (finished, total) is (int done, int all and > 0)
        ? (int)Math.Clamp(MathF.Round((float)done / all * 100, MidpointRounding.ToEven), 0, 100)
        : null;

    static string DateOf(long unixSeconds) =>
        DateTimeOffset.FromUnixTimeSeconds(unixSeconds).ToString(DateFormat, CultureInfo.InvariantCulture);

    /// <summary>The midnight with which that day began.</summary>
    public static long TimestampOf(string progressDate) =>
        new DateTimeOffset(DateTime.ParseExact(progressDate, DateFormat, CultureInfo.InvariantCulture), TimeSpan.Zero)
            .ToUnixTimeSeconds();
}
