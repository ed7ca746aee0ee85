using System.Diagnostics.CodeAnalysis;

namespace Pivran.Data.Models;

/// <summary>One child's reading streak. The names are the keys of the JSON that is kept in the preferences.</summary>
public sealed record CashbackStreak
{
    public int CurrentStreak { get; set; }
    public int PreviousStreak { get; set; }
    public int MaxStreak { get; set; }

    /// <summary>Counted on the day of <see cref="LastUpdatedTimestamp"/>, which need not be today.</summary>
    public int StoriesCompletedToday { get; set; }
    public long LastUpdatedTimestamp { get; set; }
    public long LastSyncedVersion { get; set; }

    /// <summary>The streak that ended last, and when that was found. A clock that ran ahead may have been to blame.</summary>
    public int BrokenStreak { get; set; }
    public long BrokenTimestamp { get; set; }

    /// <summary>When the challenge ends, or ended, to which <see cref="MaxStreak"/> belongs; 0 in old records.</summary>
    public long CampaignEnd { get; set; }

    /// <summary>The same of the challenge before it, to which the child returns when the clock was wrong for a while.</summary>
    public long EarlierCampaignEnd { get; set; }
    public int EarlierMaxStreak { get; set; }

    /// <summary>The caller stamps the time.</summary>
    [return: NotNullIfNotNull(nameof(dto))]
    public static CashbackStreak? FromDto(LearnStreakDto? dto) => dto == null ? null : new()
    {
        CurrentStreak = dto.CurrentLearnStreak,
        PreviousStreak = dto.PreviousLearnStreak,
        MaxStreak = dto.MaxLearnStreak,
        StoriesCompletedToday = dto.NumStories,
        LastSyncedVersion = dto.Version,
    };

    /// <summary>A day has passed without reading.</summary>
    public void Break()
    {
        if (CurrentStreak > 0)
        {
            BrokenStreak = CurrentStreak;
            BrokenTimestamp = Clock.UnixSeconds;
        }

        PreviousStreak = CurrentStreak;
        CurrentStreak = 0;
    }

    /// <summary>That day has not come yet.</summary>
    public void Mend()
    {
        CurrentStreak = Math.Max(CurrentStreak, BrokenStreak);
        BrokenTimestamp = BrokenStreak = 0;
    }
}
