/*
 * Shows the reading streak in the homes and opens the cashback popups, on a tap or by itself. A
 * change of course state decides isWanted and the visibility, then UpdateUI settles the state, the
 * flame and the number in that order. Popups that open by themselves first wait in
 * UntilNothingElseShows and then test isWanted again, since the child may have left meanwhile.
 * IsCelebrationDue carries a newly met goal from the event that reports it to the home that
 * celebrates it.
 */
using Pivran.Course;
using Pivran.Data.CashbackData;
using Pivran.Manager.CashbackCampaign;
using Pivran.Support;
using Pivran.Tracking;
using PivranBase.Observer;
using static Pivran.Course.StateName;
using static Pivran.Manager.Home.StreakFireCounter;

namespace Pivran.Manager.Home;

using CashbackData = Config.CashbackData;

/// <summary>The flame in the homes' top bar. It hides its own object, and goes on listening meanwhile.</summary>
public sealed class CashbackButton
    : Component, EventListener<CourseStateChangedChannel>, EventListener<StreakJustBecameActiveEvent>,
      EventListener<ButtonChannel>, EventListener<TutoringIconVisibilityChannel>
{
    static readonly TaggedLog log = new("[CashbackButton]");

    public enum CashbackButtonState
    {
        /// <summary>Today's reading is not done yet.</summary>
        Inactive,
        Active,

        /// <summary>The challenge was won, and the streak has since dropped below its best.</summary>
        Completed,
    }

    const int PopupOrder = 100;

    /// <summary>From a tap on another home until the transition view shows.</summary>
    const float SecondsToLeave = 0.3f;

    [Scene] TrackableButton button;
    [Scene] StreakFireCounter streakFireCounter, streakFireCounterCompleted;
    [Scene] Image activeBackground, inactiveBackground;
    [Scene] SceneObject inprogresState, completedState;

    /// <summary>
    /// Set in SetState alone. It chooses the counter that is written to and the popup that a tap
    /// opens.
    /// </summary>
    CashbackButtonState currentState;

    /// <summary>The child is at a home and takes part.</summary>
    bool isWanted;

    /// <summary>The <see cref="StreakDay"/> whose flame is shown.</summary>
    long shownDay;

    static int CurrentStreak => CashbackData.Streak?.CurrentStreak ?? 0;

    static int MaxStreak => CashbackData.Streak?.MaxStreak ?? 0;

    public void OnMMEvent(CourseStateChangedChannel change)
    {
        // The request was ignored, and the old state runs on.
        if (change.StateName == None)
            return;

        // A change to a state outside this list clears isWanted, which also holds back a popup
        // that is still waiting.
        isWanted = CashbackData.IsParticipant && change.StateName
            is HomeStory or HomeStoryV2 or HomeVideo or HomeVideoV2 or HomeAudioBook or HomeLesson or HomeSearch;
        // After the challenge has ended the flame stays hidden, but isWanted remains true so that
        // the closing popup can still open.
        Owner.SetActive(isWanted && !CashbackData.IsEnded);
        if (Owner.ActiveSelf)
            UpdateUI();
        else if (isWanted)
            TellOnceThatItEnded().Forget();
    }

    /// <summary>
    /// Only noted here. The flame is kindled by the next UpdateUI that finds today's task done.
    /// </summary>
    public void OnMMEvent(StreakJustBecameActiveEvent streak) => CashbackData.IsCelebrationDue = true;

    /// <summary>The popup would come between the child and the lesson, so the next home opens it.</summary>
    public void OnMMEvent(ButtonChannel button) => isWanted &= button.TypeOfButton != TypeButton.LessonClick;

    /// <summary>The map grows dark for the flight into a lesson, before the state changes.</summary>
    public void OnMMEvent(TutoringIconVisibilityChannel icon)
    {
        // Only hiding is acted on; the flame returns with the next change to a home state.
        if (!icon.Visible)
            Owner.SetActive(false);
    }

    public void UpdateCounterText(int count) => SetTextCounter(count);

    protected override void OnWake()
    {
        this.ObserverStartListening<CourseStateChangedChannel>();
        this.ObserverStartListening<StreakJustBecameActiveEvent>();
        this.ObserverStartListening<ButtonChannel>();
        this.ObserverStartListening<TutoringIconVisibilityChannel>();
        button.OnClick += OnClick;
        // Hidden until a change to a home state shows it. The listeners above are already
        // registered by then.
        Owner.SetActive(false);
    }

    /// <summary>A home may be left open overnight.</summary>
    protected override void OnFrame()
    {
        // UpdateUI stores the new day, so this redraws once per change of day and not in each
        // frame.
        if (shownDay != StreakDay.Today)
            UpdateUI();
    }

    protected override void OnDestroy()
    {
        this.ObserverStopListening<CourseStateChangedChannel>();
        this.ObserverStopListening<StreakJustBecameActiveEvent>();
        this.ObserverStopListening<ButtonChannel>();
        this.ObserverStopListening<TutoringIconVisibilityChannel>();
    }

    /// <summary>
    /// Picks the popup for a goal just met. With 7 days required, a streak of 6 opens the plain
    /// streak popup, the first arrival at 7 opens the winning popup, and 8 opens the one for a
    /// streak that goes on. Without rules the requirement is 0, so a streak of 0 already counts as
    /// enough.
    /// </summary>
    static void ShowActivationPopup()
    {
        var required = CashbackData.Rules?.StreakRequired ?? 0;
        var achieved = $"Current streak {CurrentStreak} achieved required streak {required} and completion popup has";
        // Tells the popup to kindle its flame. The winning popup has no flame and is shown without
        // it.
        Dictionary<string, object?> justNow = new() { [CashbackPopup.JustBecameActiveKey] = true };
        if (CurrentStreak < required)
        {
            log.Info($"Current streak {CurrentStreak} not yet achieved required streak {required} -> Show PopupCashbackStreak");
            Show<PopupCashbackStreak>(justNow);
        }
        else if (CashbackData.HasShownCompletionPopup())
        {
            log.Info($"{achieved} been shown -> Show PopupCashbackStreakCompleted");
            Show<PopupCashbackStreakCompleted>(justNow);
        }
        else
        {
            log.Info($"{achieved} not been shown -> Show PopupCashbackCompleted");
            // Marked as shown at once, so the next goal met takes the branch above.
            CashbackData.MarkCompletionPopupAsShown();
            Show<PopupCashbackCompleted>();
        }
    }

    static void Show<T>(Dictionary<string, object?>? arguments = null) where T : PopupBase =>
        PopupHelper.Instance.ShowPopup<T>(arguments, order: PopupOrder);

    async Task TellOnceThatItEnded()
    {
        await UntilNothingElseShows();
        // Tested after the wait, because several home changes can each start one. The first to get
        // here marks the popup as shown, and the others return.
        if (!isWanted || CashbackData.HasShownEndedPopup())
            return;

        log.Info("Cashback is ended, but popup cashback ended has not been shown -> Show PopupCashbackEnded");
        CashbackData.MarkEndedPopupAsShown();
        Show<PopupCashbackEnded>();
    }

    void UpdateUI()
    {
        shownDay = StreakDay.Today;
        // The state comes first, as the flame and the number both depend on it. Its daily check
        // may also alter the streak that is read below.
        UpdateButtonState();
        UpdateStreakFireCounter();
        var count = currentState == CashbackButtonState.Completed ? MaxStreak : CurrentStreak;
        SetTextCounter(count);
        log.Info($"UpdateButtonUI - CurrentStreak: {count}");
    }

    void UpdateButtonState()
    {
        // Midnight may have passed since the boot.
        CashbackData.CheckAndResetDailyStreak(CashbackData.Streak, CashbackData.Rules);
        // A lost streak outranks today's reading: after a win with a best of 21 and a current 3,
        // the state is Completed even if today is done. At 21 and 21 today's reading decides.
        SetState(CashbackData.HasCompletedCampain && CurrentStreak < MaxStreak ? CashbackButtonState.Completed
            : CashbackData.IsTaskCompletedToday ? CashbackButtonState.Active
            : CashbackButtonState.Inactive);
    }

    /// <summary>
    /// The two backgrounds exclude each other, and both are off in Completed, which has its own
    /// object and counter.
    /// </summary>
    void SetState(CashbackButtonState state)
    {
        currentState = state;
        inprogresState.SetActive(state != CashbackButtonState.Completed);
        completedState.SetActive(state == CashbackButtonState.Completed);
        activeBackground.Owner.SetActive(state == CashbackButtonState.Active);
        inactiveBackground.Owner.SetActive(state == CashbackButtonState.Inactive);
    }

    void UpdateStreakFireCounter()
    {
        if (currentState == CashbackButtonState.Completed)
        {
            log.Info("UpdateButtonUI - Completed");
            streakFireCounterCompleted.SetState(StreakFireCounterState.Active);
        }
        else if (CashbackData.IsCelebrationDue && CashbackData.IsTaskCompletedToday)
        {
            // The flag stays set until the popup opens, so a redraw before that plays the kindling
            // again.
            log.Info("UpdateButtonUI - isJustBecameActive");
            PlayStreakActivationAnimation();
        }
        else
        {
            log.Info("UpdateButtonUI - !isJustBecameActive");
            streakFireCounter.SetState(Today);
        }
    }

    void PlayStreakActivationAnimation() => streakFireCounter.SetState(StreakFireCounterState.FromInactiveToActive, () =>
    {
        // Kindling does not loop, so the lasting flame has to be set when it ends. Only then does
        // the wait for the popup begin.
        streakFireCounter.SetState(Today);
        CelebrateAfterTour().Forget();
    });

    /// <summary>If the child leaves the homes before the popup opens, the next home lights the flame again.</summary>
    async Task CelebrateAfterTour()
    {
        await UntilNothingElseShows();
        // The flag is read again after the wait. If the flame was kindled twice, the first wait to
        // finish clears it and the second opens nothing.
        if (!isWanted || !CashbackData.IsCelebrationDue)
            return;

        CashbackData.IsCelebrationDue = false;
        ShowActivationPopup();
    }

    /// <summary>The tap that ends a tour often leads to another home, which begins with a tour of its own.</summary>
    async Task UntilNothingElseShows()
    {
        // One round waits for the tour, then long enough for a tap to bring up the transition,
        // then for that transition to open. If a tooltip is active by then, a new tour has begun
        // and the round repeats.
        do
        {
            await DisplayCoordinator.Instance.WaitForTour(DestroyToken);
            await Wait.Seconds(SecondsToLeave, DestroyToken);
            await Transition.UntilOpen(DestroyToken);
        }
        while (TooltipHelper.Instance.IsTooltipActive());
    }

    void SetTextCounter(int count)
    {
        // Anything below zero is shown as -1, so -5 becomes -1 while 0 stays 0.
        if (count < 0)
            log.Info("SetTextCounter value is out of range, set value to -1");
        // Goes by currentState, so the state must be settled before the number is written.
        var counter = currentState == CashbackButtonState.Completed ? streakFireCounterCompleted : streakFireCounter;
        counter.SetTextCounter(Math.Max(count, -1));
    }

    void OnClick()
    {
        log.Info("OnClick Start");
        // A tap while popups are busy is dropped and not kept for later.
        if (PopupHelper.Instance.IsBusy())
            return;

        // A child who has won gets the winner's popup only once today's reading is done. Before
        // that the plain popup tells what today still needs.
        if (currentState == CashbackButtonState.Completed)
            Show<PopupCashbackLoseStreakCompleted>();
        else if (CashbackData.HasCompletedCampain && CashbackData.IsTaskCompletedToday)
            Show<PopupCashbackStreakCompleted>();
        else
            Show<PopupCashbackStreak>();
    }
}
