using Newtonsoft.Json;
using Pivran.Data.CashbackData;
using Pivran.Data.Models;
using Pivran.Game.Helper;
using Pivran.User;
using static Pivran.Config.StaticStorage.Cashback;

namespace Pivran.Config;

/// <summary>
/// The reading-streak challenge for this run: its rules, the child's streak, and which of its popups were shown.
/// </summary>
public static partial class CashbackData
{
    static readonly TaggedLog log = new("[CashbackData]");

    static CashbackRules? rules;
    static (CashbackStreak? Record, int ProfileId) streak;

    public static bool IsInitialized { get; private set; }
    public static bool IsParticipant { get; set; }
    public static bool IsEnded { get; set; }

    public static CashbackRules? Rules
    {
        get => rules ??= Load<CashbackRules>(RulesKey, "rules");
        set => rules = value;
    }

    /// <summary>
    /// The streak of the current child. One kept for another child is dropped, lest it be saved under this one's key.
    /// </summary>
    public static CashbackStreak? Streak
    {
        get
        {
            if (streak.Record is null || streak.ProfileId != UserData.ProfileID)
                Streak = Load<CashbackStreak>(GetCashbackStreakKey(UserData.ProfileID), "streak");
            return streak.Record;
        }
        set => streak = (value, UserData.ProfileID);
    }

    /// <summary>
    /// The flame owes the current child the popup for the day's goal, even if the window was closed right behind the story.
    /// </summary>
    public static bool IsCelebrationDue
    {
        get => SimpleStorageHelper.GetBoolForKey(GetCashbackCelebrationDueKey(UserData.ProfileID));
        set => SimpleStorageHelper.SetBoolForKey(GetCashbackCelebrationDueKey(UserData.ProfileID), value);
    }

    public static bool IsTaskCompletedToday => Streak?.StoriesCompletedToday >= Rules?.StoriesRequired;
    public static bool HasCompletedCampain => Streak?.MaxStreak >= Rules?.StreakRequired;

    static CashbackData() => Runtime.OnReset(Forget);

    public static void Initialize(bool isParticipant, CashbackRules? newRules, CashbackStreak? newStreak)
    {
        IsParticipant = isParticipant;
        Rules = newRules;
        Streak = newRules is null ? newStreak : CheckAndResetDailyStreak(newStreak, newRules);
        if (newRules is not null && newStreak is not null)
            Enter(newRules, newStreak);
        IsInitialized = true;
        log.Info($"Initialized - IsParticipant: {isParticipant}, Rules: {newRules?.StoriesRequired ?? 0} stories, " +
            $"Streak: {newStreak?.CurrentStreak ?? 0}, StoriesCompletedToday: {newStreak?.StoriesCompletedToday ?? 0}");
    }

    public static void UpdateStreak(CashbackStreak? newStreak)
    {
        Streak = newStreak;
        log.Info($"Updated streak - CurrentStreak: {newStreak?.CurrentStreak ?? 0}");
    }

    /// <summary>Whether today's count has just reached what a day requires.</summary>
    public static bool CheckIfJustBecameActive(int before, int after)
    {
        if (Rules is not { StoriesRequired: var required })
        {
            log.Warning("CheckIfJustBecameActive - Rules is null");
            return false;
        }

        if (before >= required || after < required)
            return false;

        log.Info($"User just became ACTIVE! ({before} -> {after}/{required} stories)");
        return true;
    }

    /// <summary>Begins a new day in the record itself.</summary>
    public static CashbackStreak? CheckAndResetDailyStreak(CashbackStreak? record, CashbackRules? dayRules)
    {
        var today = StreakDay.Today;
        if (record is not { LastUpdatedTimestamp: > 0 } || StreakDay.Of(record.LastUpdatedTimestamp) == today)
            return record;

        log.Info("Detected new day! Checking previous day completion...");
        var stories = $"{record.StoriesCompletedToday}/{dayRules?.StoriesRequired ?? 0} stories";
        var days = CashbackRepository.Instance.GetCompletedDays(UserData.ProfileID, dayRules?.StoriesRequired ?? 1);
        if (StreakDay.IsBroken(record, dayRules, days, today))
        {
            log.Info($"Previous day NOT completed ({stories}). Streak reset from {record.CurrentStreak} to 0");
            record.Break();
        }
        else
        {
            log.Info($"Previous day completed ({stories}). Streak maintained at {record.CurrentStreak}");
            if (today < StreakDay.Of(record.BrokenTimestamp))
                record.Mend();
        }

        record.StoriesCompletedToday = CashbackStreakCalculator.GetCompletedStoryIdsToday(UserData.ProfileID).Count;
        record.LastUpdatedTimestamp = Clock.UnixSeconds;
        SaveStreakToStorage(record);
        log.Info($"Reset for new day - CurrentStreak: {record.CurrentStreak}, "
            + $"StoriesCompletedToday: {record.StoriesCompletedToday}");
        return record;
    }

    public static void SaveStreakToStorage(CashbackStreak record) => Attempt.To(Error("saving streak to storage"), () =>
    {
        StreakPreference.Save(record);
        log.Info("Saved streak to storage");
    });

    public static bool HasShownCompletionPopup() =>
        HasShown("completion", GetCashbackCompletionPopupShownKey(UserData.ProfileID));
    public static void MarkCompletionPopupAsShown() =>
        MarkShown("completion", GetCashbackCompletionPopupShownKey(UserData.ProfileID));
    public static bool HasShownEndedPopup() => HasShown("ended", GetCashbackEndedPopupShownKey(UserData.ProfileID));
    public static void MarkEndedPopupAsShown() => MarkShown("ended", GetCashbackEndedPopupShownKey(UserData.ProfileID));

    /// <summary>A new challenge has a best streak of its own, and celebrates anew.</summary>
    public static void Enter(CashbackRules campaign, CashbackStreak record)
    {
        if (record.CampaignEnd == campaign.EndDate)
            return;

        var earlier = (record.CampaignEnd, record.MaxStreak);
        if (record.EarlierCampaignEnd == campaign.EndDate)
        {
            record.MaxStreak = Math.Max(record.MaxStreak, record.EarlierMaxStreak);
            if (record.MaxStreak >= campaign.StreakRequired)
                MarkCompletionPopupAsShown();
        }
        else if (record.CampaignEnd > 0 && record.CampaignEnd < Clock.UnixSeconds)
        {
            record.MaxStreak = record.CurrentStreak;
            SimpleStorageHelper.DeleteKey(GetCashbackCompletionPopupShownKey(UserData.ProfileID));
            SimpleStorageHelper.DeleteKey(GetCashbackEndedPopupShownKey(UserData.ProfileID));
        }

        (record.EarlierCampaignEnd, record.EarlierMaxStreak) = earlier;
        record.CampaignEnd = campaign.EndDate;
        SaveStreakToStorage(record);
    }

    /// <summary>Forgets what is in memory; what is stored stays.</summary>
    public static void Clear()
    {
        Forget();
        log.Info("Cleared all cashback data");
    }

    static void Forget()
    {
        rules = null;
        streak = default;
        IsParticipant = IsInitialized = IsEnded = HasSubmittedClaimCashbackForm = false;
    }

    static T? Load<T>(string key, string what) where T : class => Attempt.Or(null, Error($"loading {what} from storage"), () =>
    {
        if (!IsInitialized || SimpleStorageHelper.GetStringForKey(key) is not { Length: > 0 } json)
            return null;

        var record = JsonConvert.DeserializeObject<T>(json);
        log.Info($"Loaded {what} from storage");
        return record;
    });

    static bool HasShown(string popup, string key) => Attempt.Or(false, Error($"checking if {popup} popup has been shown"), () =>
    {
        var shown = SimpleStorageHelper.GetBoolForKey(key);
        log.Info($"Has shown {popup} popup for profile {UserData.ProfileID}: {shown}");
        return shown;
    });

    static void MarkShown(string popup, string key) => Attempt.To(Error($"marking {popup} popup as shown"), () =>
    {
        SimpleStorageHelper.SetBoolForKey(key, true);
        log.Info($"Marked {popup} popup as shown for profile {UserData.ProfileID}");
    });

    static string Error(string doing) => $"[CashbackData] Error {doing}: ";
}
