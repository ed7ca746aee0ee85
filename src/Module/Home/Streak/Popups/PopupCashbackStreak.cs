/*
 * Tells the child how the streak stands, with buttons and a text to match. OnStart sorts the case
 * into lost, done today or still to do, and Say then fills the text with that case's entry and
 * numbers. A lost streak is tested first and also changes the buttons.
 */
using Pivran.Config;
using Pivran.Localization.SmartString;
using Pivran.Tracking;

namespace Pivran.Manager.Home;

/// <summary>Where the streak stands: what today still needs, that it is done, or that the streak was lost.</summary>
public sealed class PopupCashbackStreak : CashbackPopup
{
    const string ContentKey = "tarnel.cashback.popup.streak_counter.content_";

    [Scene] TrackableButton shareButton, openDashboardButton, openDashboardLongButton;
    [Scene] LocalizedSmartString localizedContentText;
    [Scene] StreakFireCounter streakFireCounter;

    protected override void OnStart()
    {
        // A previous 5 and a current 0 is a loss; 0 and 0 is a child with nothing to lose.
        var hasLostStreak = Streak is { PreviousStreak: > 0, CurrentStreak: 0 };
        OfferShare(shareButton, !hasLostStreak, Streak.CurrentStreak);
        OfferDashboard(openDashboardButton, !hasLostStreak);
        // Stands in for the two buttons above when there is no streak to share.
        OfferDashboard(openDashboardLongButton, hasLostStreak);
        ShowFire(streakFireCounter, StreakFireCounter.Today, Streak.CurrentStreak);

        // With 3 stories required and 1 read today, 2 are left.
        var storiesLeft = (CashbackData.Rules?.StoriesRequired ?? 0) - Streak.StoriesCompletedToday;
        if (hasLostStreak)
            Say("lose_streak", new() { ["count1"] = Streak.PreviousStreak, ["count2"] = storiesLeft });
        else if (CashbackData.IsTaskCompletedToday)
            Say("congratulation", new() { ["number"] = Streak.CurrentStreak });
        else
            Say("rules", new() { ["count"] = storiesLeft });
    }

    protected override void OnDestroy() => localizedContentText.RemoveEventStringChanged();

    /// <summary>
    /// The entry completes the key, so "rules" gives
    /// "tarnel.cashback.popup.streak_counter.content_rules". Arguments and key are set before
    /// listening starts.
    /// </summary>
    void Say(string entry, Dictionary<string, object?> arguments)
    {
        localizedContentText.SetArguments(arguments);
        localizedContentText.SetLocalizedKey(ContentKey + entry);
        localizedContentText.AddEventStringChanged();
    }
}
