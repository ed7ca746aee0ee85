/*
 * Gives the streak popups their close button, flame and action buttons. A subclass calls ShowFire
 * and the Offer methods from its OnStart, and each offered button logs the tap, runs its action
 * and closes the popup. The streak and rules are read from the shared CashbackData.
 */
using Pivran.Config;
using Pivran.Data.Models;
using Pivran.Support;
using Pivran.Support.NativeBridge;
using Pivran.Tracking;
using Pivran.User;
using static Pivran.Manager.Home.StreakFireCounter;

namespace Pivran.Manager.Home;

/// <summary>What the popups of the reading streak share. Every button closes its popup, without waiting for the host.</summary>
public abstract class CashbackPopup : PopupBase
{
    public const string JustBecameActiveKey = "isJustBecameActive";

    /// <summary>
    /// Built at first use, because a field initializer cannot read the virtual LogName.
    /// </summary>
    TaggedLog log => field ??= new($"[{LogName}]");

    [Scene] TrackableButton closeButton;

    /// <summary>
    /// Without a stored streak this gives a new one at each read, so subclasses need no null check,
    /// and changes made to it would be lost.
    /// </summary>
    protected static CashbackStreak Streak => CashbackData.Streak ?? new();

    protected virtual string LogName => nameof(PopupCashbackStreak);

    /// <summary>
    /// A subclass that overrides this must call it, or the close button does nothing.
    /// </summary>
    protected override void OnWake() => closeButton.OnClick += Close;

    /// <summary>The flame is kindled first if the day's goal has just been met.</summary>
    protected void ShowFire(StreakFireCounter fire, StreakFireCounterState otherwise, int count)
    {
        if (GetData<bool>(JustBecameActiveKey))
            fire.SetState(StreakFireCounterState.FromInactiveToActive, () => fire.SetState(StreakFireCounterState.Active));
        else
            fire.SetState(otherwise);
        fire.SetTextCounter(count);
    }

    protected void OfferShare(TrackableButton button, bool isShown, int count) =>
        Offer(button, isShown, "Share", () => NativeBridgeHelper.Instance.ShareCashbackStreak(count));

    protected void OfferDashboard(TrackableButton button, bool isShown) => Offer(button, isShown, "OpenDashboard", OpenDashboard);

    protected void OfferClaim(TrackableButton button, bool isShown) =>
        Offer(button, isShown, "Claim", () => NativeBridgeHelper.Instance.OpenClaimCashbackForm());

    /// <summary>
    /// Each call adds a handler, even for a hidden button, so offer a button only once per popup; a
    /// second call would run the action twice.
    /// </summary>
    void Offer(TrackableButton button, bool isShown, string name, Action action)
    {
        button.Owner.SetActive(isShown);
        button.OnClick += () =>
        {
            log.Info($"OnClick{name}Button Start");
            action();
            Close();
        };
    }

    void OpenDashboard()
    {
        // Nothing is put between domain and path, so DomainDashboard must bring its own closing
        // slash.
        var url = $"{CashbackData.Rules?.DomainDashboard}cash-back-dash"
            + $"?profile={UserData.ProfileID}&course_id={StaticStorage.CourseInstall.DefaultCourseId}";
        NativeBridgeHelper.Instance.OpenWebView(url, "");
        log.Info($"Opened dashboard in browser: {url}");
    }
}
