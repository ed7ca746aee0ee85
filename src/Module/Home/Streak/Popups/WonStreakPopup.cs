using Pivran.Config;
using Pivran.Tracking;
using static Pivran.Manager.Home.StreakFireCounter;

namespace Pivran.Manager.Home;

/// <summary>For a child who has won the challenge. Until the reward has been claimed, that is all it offers.</summary>
public abstract class WonStreakPopup : CashbackPopup
{
    [Scene] TrackableButton shareButton, openDashboardButton, claimButton;
    [Scene] StreakFireCounter streakFireCounter;

    protected abstract int Days { get; }

    protected override void OnStart()
    {
        var hasClaimed = CashbackData.HasSubmittedClaimCashbackForm;
        OfferShare(shareButton, hasClaimed, Days);
        OfferDashboard(openDashboardButton, hasClaimed);
        OfferClaim(claimButton, !hasClaimed);
        ShowFire(streakFireCounter, StreakFireCounterState.Active, Days);
    }
}

/// <summary>The streak goes on.</summary>
public sealed class PopupCashbackStreakCompleted : WonStreakPopup
{
    [Scene] Text contentText;

    protected override int Days => Streak.CurrentStreak;

    protected override void OnStart()
    {
        base.OnStart();
        contentText.Value = string.Format(Languages.Read("streak.goes_on")!, Days);
    }
}

/// <summary>The streak has been lost since, so the best one is shown.</summary>
public sealed class PopupCashbackLoseStreakCompleted : WonStreakPopup
{
    protected override int Days => Streak.MaxStreak;
}
