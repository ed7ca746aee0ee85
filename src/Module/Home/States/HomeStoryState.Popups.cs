using Pivran.Config;
using Pivran.Model.EventTracking;
using Pivran.Support;
using Pivran.Support.Tutoring;
using Pivran.Tracking;
using Pivran.UI.Lesson;
using Pivran.User;

namespace Pivran.Course;

// What the first layout puts in front of the child by itself: the tours, and after them the look-back and tutoring popups.
public sealed partial class HomeStoryState
{
    const int MostTutoringCloses = 2;
    const float PollSeconds = 0.5f, LongestTourSeconds = 30;

    static readonly TaggedLog tutoringLog = new("[CourseHomeStoryState] Tutoring");

    static bool IsTutoringDue()
    {
        if (!TutoringHelper.IsOfferedInCountry)
            tutoringLog.Info("không nằm trong thị trường hiển thị");
        else if (TutoringCooldowns.CloseCount > MostTutoringCloses)
            tutoringLog.Info("Đã hiển thị quá 3 lần");
        else if (!TutoringCooldowns.HasPopupRested)
            tutoringLog.Info("đã hiển thị trong 3 ngày gần đây");
        else
            return true;
        return false;
    }

    static bool ShouldStartTutoringTooltipLoop() => TutoringHelper.IsOfferedInCountry
        && World.Find(TutoringIcon.ObjectName) is { ActiveInHierarchy: true } && TutoringCooldowns.HasTooltipRested;

    /// <summary>A host that offers no tutoring sends no banner.</summary>
    static async Task<Dictionary<string, object?>?> PrepareTutoring()
    {
        var content = UserData.ConfigContent.PopupTutoring;
        if (await TutoringHelper.DownloadSpriteAsync(TutoringHelper.EntryOf(content.Banner)) is not { } banner)
            return null;

        return new()
        {
            [PopupTutoring.BannerKey] = banner,
            [PopupTutoring.CtaKey] = TutoringHelper.EntryOf(content.Button) ?? "",
            ["popup_type"] = PopupLaunchAppType.Tutoring,
        };
    }

    static void OnTutoringConfirm(string button)
    {
        if (button == PopupTutoring.ConfirmButtonName)
            TutoringHelper.AskHostAndOpenLandingPage().Forget();
    }

    void TryToShowTooltipFlow()
    {
        if (tooltipManager is null)
        {
            log.Error("Cannot show tooltip flow - tooltip manager is null");
            return;
        }

        // A tour that is due starts at the next visit.
        if (PopupHelper.Instance.IsBusy() || tooltipManager.TryStartFlow(TooltipIds.ZurIntroductionTooltip))
            return;

        log.Info("Flow 'introduction' isn't started. Try to show other tooltips.");
        if (!tooltipManager.TryStartFlow(TooltipIds.GoToLessonTooltip))
            log.Info("Flow 'go_to_lesson_tooltip' isn't started.");
    }

    /// <summary>Every visit registers new entries, so nothing that one child has seen counts for the next.</summary>
    void SetupPopupCoordinator()
    {
        var coordinator = PopupCoordinator.Instance;
        var child = UserData.ProfileID;
        coordinator.Initialize(tooltipManager);
        coordinator.RegisterPopup(new()
        {
            Id = "LookBack",
            Priority = PopupPriority.Highest,
            PopupType = typeof(PopupLookBack),
            ConditionChecker = _ => Task.FromResult(
                !LookBackPopupHelper.HasLookBackPopupBeenShownForCurrentProfile() && HomeConfig.IsLookBackEventActive),
            OnShown = _ => OnLookBackShown(),
            OnClosed = () => OnLookBackClosed(child),
        });
        coordinator.RegisterPopup(new()
        {
            Id = "Tutoring",
            Priority = PopupPriority.High,
            PopupType = typeof(PopupTutoring),
            CanShowMultipleTimes = true,
            ConditionChecker = _ => Task.FromResult(IsTutoringDue()),
            DataPreparer = _ => PrepareTutoring(),
            OnShown = _ => TutoringCooldowns.NotePopupShown(),
            OnClosed = TutoringCooldowns.NotePopupClosed,
            OnButtonClick = OnTutoringConfirm,
            PostPopupTooltipFlowId = ShouldStartTutoringTooltipLoop() ? TooltipIds.TutoringTooltip : null,
        });
    }

    void OnLookBackShown()
    {
        EventTrackingHelper.Instance.PushEventCampaignLookbackPopUp02(EventTrackingType.Airbridge);
        log.Info("Look Back popup shown - tracked event qz_campaign_lookback_pop_up_02");
    }

    void OnLookBackClosed(int child)
    {
        // A child who came while it was open has still to get one.
        if (child == UserData.ProfileID)
            LookBackPopupHelper.MarkLookBackPopupAsShownForCurrentProfile();
        log.Info("Look Back popup closed via coordinator");
    }

    async Task WaitForInitialTooltipsAndTriggerPopups(CancellationToken visit)
    {
        try
        {
            if (tooltipManager is null)
                log.Info("No tooltip manager, triggering popup check immediately");
            else if (TooltipIds.FirstVisit.All(tooltipManager.HasTooltipFlowCompleted))
                log.Info("Tooltips already completed, triggering popup check immediately");
            else if (!TooltipIds.FirstVisit.Any(tooltipManager.HasTooltipFlowShown))
                log.Info("Tooltips not shown, triggering popup check immediately");
            else
                await WaitForTours(tooltipManager, visit);

            // A greeting may take longer than that wait.
            await DisplayCoordinator.Instance.WaitForTour(visit);
            PopupCoordinator.Instance.TriggerPopupCheck(visit);
        }
        catch (OperationCanceledException)
        {
            log.Info("WaitForInitialTooltipsAndTriggerPopups cancelled");
        }
    }

    async Task WaitForTours(ITooltipManager tooltips, CancellationToken visit)
    {
        log.Info("Tooltips are showing, waiting for completion...");
        for (var waited = 0f; waited < LongestTourSeconds; waited += PollSeconds)
        {
            if (TooltipIds.FirstVisit.All(tooltips.HasTooltipFlowCompleted))
            {
                log.Info("Tooltips completed, triggering popup check");
                return;
            }

            await Wait.Seconds(PollSeconds, visit);
        }

        log.Info("Timeout waiting for tooltips, triggering popup check anyway");
    }
}
