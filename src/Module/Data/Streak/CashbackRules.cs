namespace Pivran.Data.Models;

/// <summary>
/// The rules of the reading-streak challenge. The names are the keys of the JSON that is kept in the preferences.
/// </summary>
public sealed class CashbackRules
{
    /// <summary>Qualifying days in a row that complete the challenge.</summary>
    public int StreakRequired { get; set; }

    /// <summary>Completed stories that make a day qualify.</summary>
    public int StoriesRequired { get; set; }
    public long EndDate { get; set; }
    public string? DomainDashboard { get; set; }
    public StoryCompletion? StoryCompletion { get; set; }

    public bool IsEndDateReached() => EndDate < Clock.UnixSeconds;

    public static CashbackRules? FromDto(CashbackRulesDto? dto) => dto?.Rules is not { } rules ? null : new()
    {
        StreakRequired = rules.StreakRequired,
        StoriesRequired = rules.NumberOfStoriesCompletedPerDay,
        EndDate = rules.EndDate,
        DomainDashboard = rules.DomainDashboard,
        StoryCompletion = new()
        {
            ReadTaskPercent = rules.PercentageOfReadingCompleted,
            ActivityTaskPercent = rules.PercentageOfGameCompleted,
        },
    };
}

/// <summary>How much of a story, from 0 to 100, must be done for it to count.</summary>
public sealed class StoryCompletion
{
    public float ReadTaskPercent { get; set; }
    public float ActivityTaskPercent { get; set; }
    public float SpeakTaskPercent { get; set; }
}
