using Pivran.Config;
using Pivran.Support;
using Pivran.Tracking;

namespace Pivran.Manager.Home.AIStories;

/// <summary>Asks the family whether the story was good, and if not, why.</summary>
public sealed partial class PopupAIGenStoryFeedback : PopupBase
{
    public const int CommentMaxLength = 200;

    const string PERMISSION_SOURCE = "feedback";

    [Scene] Image backdrop;

    /// <summary>The four steps. Each holds a child named "Card".</summary>
    [Scene] SceneObject verdictPanel, reasonPanel, thanksSatisfiedPanel, thanksSubmittedPanel;

    [Scene] AIGenStoryFeedbackReasonItem reasonItemTemplate;
    [Scene] SceneObject reasonContainer, commentPanel, skipButton;
    [Scene] ScrollArea reasonScrollArea;
    [Scene] TextField commentInput;
    [Scene] Text commentCounter, submitLabel;
    [Scene] string commentReasonId = "other";
    [Scene] TrackableButton submitButton;
    [Scene] Image submitBackground;
    [Scene] Color submitDisabledColor = new(0.88f, 0.88f, 0.88f, 1);
    [Scene] Color submitDisabledLabelColor = new(0.62f, 0.62f, 0.62f, 1);

    readonly List<AIGenStoryFeedbackReasonItem> reasonItems = [];
    Color submitEnabledColor, submitEnabledLabelColor;
    SceneObject? currentStep;
    int promptNo, readCount, epoch;
    string? storyId;
    string verdict = "";
    bool hasAnswered, isRequestingPermission;

    public override string ScreenKey => "tarnel_popup_ai_gen_story_feedback";

    List<string> SelectedIds => [.. reasonItems.Where(item => item.IsSelected).Select(item => item.ReasonId)];

    bool WantsComment => SelectedIds.Contains(commentReasonId);

    bool CanSubmit => SelectedIds.Count > 0 && !(WantsComment && string.IsNullOrWhiteSpace(commentInput.Value));

    public override void DoIntro(Action? callback)
    {
        EnsureInitialized();
        FeedbackPopupAnimator.PlayIntro(backdrop, CardOf(currentStep!), callback);
    }

    public override void DoOutro(Action? callback)
    {
        RestoreLayout();
        FeedbackPopupAnimator.EnsureGroup(Owner).Interactable = false;
        FeedbackPopupAnimator.PlayOutro(backdrop, CardOf(currentStep ?? verdictPanel), callback);
    }

    protected override void OnWake()
    {
        commentInput.MaxLength = CommentMaxLength;
        commentInput.Changed += _ => RefreshSubmit();
        submitEnabledColor = submitBackground.Color;
        submitEnabledLabelColor = submitLabel.Color;
    }

    protected override void OnStart() => EnsureInitialized();

    static SceneObject CardOf(SceneObject step) => step.Children.FirstOrDefault(child => child.Name == "Card") ?? step;

    void EnsureInitialized()
    {
        if (currentStep is not null)
            return;

        promptNo = GetData<int>("prompt_no");
        readCount = GetData<int>("read_count");
        storyId = GetData<string>("story_id");
        epoch = AIGenStoryFeedbackConfig.Epoch;
        foreach (var reason in AIGenStoryFeedbackConfig.Reasons)
        {
            var item = reasonItemTemplate.Copy(reasonContainer);
            item.Bind(reason);
            item.OnToggled += _ => RefreshReasons();
            reasonItems.Add(item);
        }

        RememberLayout();
        ApplyStep(verdictPanel);
        RefreshReasons();
    }

    void ApplyStep(SceneObject step)
    {
        currentStep = step;
        foreach (var panel in (SceneObject[])[verdictPanel, reasonPanel, thanksSatisfiedPanel, thanksSubmittedPanel])
            panel.SetActive(panel == step);
        skipButton.SetActive(step == verdictPanel || step == reasonPanel);
    }

    void ShowStep(SceneObject step)
    {
        var group = FeedbackPopupAnimator.EnsureGroup(Owner);
        group.Interactable = false;
        FeedbackPopupAnimator.PlayStepOut(CardOf(currentStep!), () =>
        {
            if (IsDestroyed)
                return;

            ApplyStep(step);
            FeedbackPopupAnimator.PlayStepIn(CardOf(step), () => group.Interactable = true);
        });
    }

    void RefreshReasons()
    {
        commentPanel.SetActive(WantsComment);
        if (WantsComment)
            ScrollToBottom();
        RefreshSubmit();
    }

    void ScrollToBottom()
    {
        Layout.Rebuild(reasonScrollArea.Content!);
        reasonScrollArea.VerticalPosition = 0;
    }

    void RefreshSubmit()
    {
        commentCounter.Value = $"{commentInput.Value.Length}/{CommentMaxLength}";
        submitButton.interactable = CanSubmit;
        submitBackground.Color = CanSubmit ? submitEnabledColor : submitDisabledColor;
        submitLabel.Color = CanSubmit ? submitEnabledLabelColor : submitDisabledLabelColor;
    }

    void Satisfied()
    {
        verdict = "satisfied";
        Submit(thanksSatisfiedPanel);
    }

    void Unsatisfied()
    {
        verdict = "unsatisfied";
        if (reasonItems is [])
            Submit(thanksSubmittedPanel);
        else
            ShowStep(reasonPanel);
    }

    void SubmitReasons()
    {
        if (CanSubmit)
            Submit(thanksSubmittedPanel);
    }

    void Submit(SceneObject thanks)
    {
        if (hasAnswered)
            return;

        // A comment whose reason was unticked has been taken back, and does not leave the device.
        hasAnswered = true;
        EventTrackingHelper.Instance.PushEventAIGenStoryFeedbackSubmit(
            verdict, reasonItems.Select(item => item.ReasonId), SelectedIds, WantsComment ? commentInput.Value : "",
            promptNo, readCount, epoch, storyId);
        ShowStep(thanks);
    }

    void Skip()
    {
        EventTrackingHelper.Instance.PushEventAIGenStoryFeedbackSkip(
            verdict == "" ? "verdict" : "reason", verdict, promptNo, readCount, epoch, storyId);
        Close();
    }

    void Continue()
    {
        if (!isRequestingPermission)
            AskForNotifications().Forget();
    }

    async Task AskForNotifications()
    {
        isRequestingPermission = true;
        var answer = (await NotificationPermission.Check()).granted
            ? null
            : await NotificationPermission.Request(openSettingsIfBlocked: false);
        isRequestingPermission = false;
        if (IsDestroyed)
            return;

        if (answer is not null)
        {
            var result = answer.granted ? "granted" : answer.can_ask ? "denied" : "blocked";
            EventTrackingHelper.Instance.PushEventAIGenStoryComingSoonPermission(
                result, alreadyGranted: false, PERMISSION_SOURCE);
            if (result == "blocked")
                PopupNotificationPermission.Show(PERMISSION_SOURCE);
        }

        Close();
    }
}
