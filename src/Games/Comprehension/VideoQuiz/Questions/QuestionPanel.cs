/*
 * Runs a question from Zur's entrance to the chosen answer. SetGameConfig must come before Ask,
 * which sets up the buttons and starts ShowSequence; that ends in AwaitAnswer, which opens the
 * buttons and starts Guide. A tap and Guide's own choice meet in Answer, which stops the guidance
 * and hands over to the subclass's OnAnswer. Two cancellation sources keep this in order: one
 * lasts for a showing of the question, the other, linked to it, for one wait for an answer.
 */
using Pivran.Game.Helper;
using Pivran.Model.EventTracking;
using Pivran.Model.Game.Play;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.VideoInteractiveMultipleChoice;

/// <summary>
/// What both kinds of question share: Zur comes and asks, the answers appear one by one, and a child who waits is prompted,
/// then shown the hand, and at last has the right answer chosen for them.
/// </summary>
public abstract class QuestionPanel : Component
{
    const float BubblePopDuration = 0.2f, AnswerAppearDuration = 0.15f, DelayBetweenAnswersSeconds = 0.2f;
    const float HandMoveDuration = 0.3f;

    [Scene] SceneObject panelRoot, zurGroup, bubble;
    [Scene] SkeletonGraphic zur;
    [Scene] Text textQuestion;
    [Scene] List<InlineTextAnswerButton> textAnswerButtons;
    [Scene] List<InlineImageAnswerButton> imageAnswerButtons;
    [Scene] GuidingController guidingController;
    [Scene] Vector2 zurHiddenOffset = new(-400, -300);
    [Scene] float zurMoveDuration = 0.5f;
    [Scene] Ease bubblePopEase = Ease.OutBack;

    /// <summary>Between the middles of two answers.</summary>
    [Scene] float answerSpacing;

    /// <summary>
    /// Taken on waking, before Ask first moves him aside, so each entrance ends at the same place.
    /// </summary>
    Vector2 zurShownPosition;
    CancellationTokenSource? lifecycleCts, guidingCts;

    public int CurrentQuestionOrder { get; private set; }

    protected VideoInteractiveMultipleChoiceGameConfig Config { get; private set; }
    protected List<InlineAnswerButtonBase> ActiveButtons { get; private set; } = [];

    /// <summary>What the log calls this kind of question.</summary>
    protected abstract string LogName { get; }

    public void SetGameConfig(VideoInteractiveMultipleChoiceGameConfig config) => Config = config;

    /// <summary>Answers beyond the last button are not shown.</summary>
    public bool ShowsRightAnswer(QuestionContent question) =>
        question.ListAnswers.Take(ButtonsFor(question).Count).Any(answer => answer.IsCorrect);

    protected static void Sound(AudioClip? clip, bool isShared)
    {
        if (clip is not null) PlayAudioHelper.PlayAudio(clip, isShared);
    }

    /// <summary>
    /// A missing clip counts as already spoken, so the steps that wait for it go straight on.
    /// </summary>
    protected static Task Say(AudioClip? clip, CancellationToken cancel) =>
        clip is null ? Task.CompletedTask : PlayAudioHelper.PlayAudio(clip, cancel);

    /// <summary>An answer was tapped or chosen for the child. All of them are closed by then.</summary>
    protected abstract void OnAnswer(InlineAnswerButtonBase chosen);

    protected void Ask(QuestionContent question, int? lockedAnswerIndex, int questionOrder)
    {
        // Ends what is left of the previous showing, including its guidance, whose token is linked
        // to this one. Otherwise its late steps would act on the new question's buttons.
        lifecycleCts?.Cancel();
        lifecycleCts = new CancellationTokenSource();
        CurrentQuestionOrder = questionOrder;
        panelRoot.SetActive(true);

        // The smaller number wins: three buttons and five answers show three, while three buttons
        // and two answers show two.
        ActiveButtons = [.. ButtonsFor(question).Take(question.ListAnswers.Count)];
        // Goes through both kinds, so the buttons of a text question vanish when a picture
        // question follows.
        foreach (var button in textAnswerButtons.Concat<InlineAnswerButtonBase>(imageAnswerButtons))
            button.Owner.SetActive(ActiveButtons.Contains(button));
        foreach (var (index, button) in ActiveButtons.Index())
        {
            var x = CentredRow.Place(index, ActiveButtons.Count, answerSpacing).X;
            button.Setup(question.ListAnswers[index], x, index == lockedAnswerIndex, () => Answer(button, AnswerSource.Child));
        }

        textQuestion.Value = question.QuestionText ?? "";
        // Puts him out by the offset: with the default one, a shown place of (0, 0) starts him at
        // (-400, -300). ShowSequence moves him back in.
        zurGroup.AnchoredPosition = zurShownPosition + zurHiddenOffset;
        bubble.Scale = Vector2.Zero;
        ObserverManager.TriggerEvent(Tracking(InteractiveTrackingEventType.QuestionView));
        Run($"{LogName} show sequence", showing => ShowSequence(question, showing));
    }

    /// <summary>Opens the answers, and begins the wait for the prompt.</summary>
    protected void AwaitAnswer(CancellationToken showing)
    {
        // The answer that was locked at Ask stays closed, while the others open.
        foreach (var button in ActiveButtons) button.IsOpen = !button.IsLocked;
        // Linked, so closing the panel ends the guidance too, while an answer ends only the
        // guidance and leaves the steps of OnAnswer running.
        guidingCts = CancellationTokenSource.CreateLinkedTokenSource(showing);
        RunLogged($"{LogName} guiding", Guide, guidingCts.Token).Forget();
    }

    /// <summary>Starts steps that end with this showing of the question.</summary>
    /// <param name="what">Names them in the log if they are cut short.</param>
    protected void Run(string what, Func<CancellationToken, Task> steps) => RunLogged(what, steps, lifecycleCts!.Token).Forget();

    /// <summary>
    /// Also cancels the steps that call it, if they were started by Run; what they do afterwards
    /// must not wait on their token.
    /// </summary>
    protected void Close()
    {
        lifecycleCts?.Cancel();
        panelRoot.SetActive(false);
    }

    protected override void OnWake()
    {
        zurShownPosition = zurGroup.AnchoredPosition;
        panelRoot.SetActive(false);
    }

    /// <summary>
    /// Without this the waits would outlive the panel, and Guide could still choose an answer.
    /// </summary>
    protected override void OnDisable() => lifecycleCts?.Cancel();

    IReadOnlyList<InlineAnswerButtonBase> ButtonsFor(QuestionContent question) =>
        question.AnswerType == InlineAnswerType.Image ? imageAnswerButtons : textAnswerButtons;

    InteractiveTrackingChannel Tracking(InteractiveTrackingEventType type) => new(type) { QuestionOrder = CurrentQuestionOrder };

    /// <summary>
    /// Being cancelled is a normal end here and is only logged. Other exceptions pass through to
    /// the task.
    /// </summary>
    async Task RunLogged(string what, Func<CancellationToken, Task> steps, CancellationToken cancel)
    {
        try
        {
            await steps(cancel);
        }
        catch (OperationCanceledException)
        {
            VideoQuiz.Log.Info($"{what} canceled.");
        }
    }

    async Task ShowSequence(QuestionContent question, CancellationToken showing)
    {
        Sound(Config.InlineZurPopSfx, isShared: true);
        zur.Play("wave");
        await zurGroup.MoveAnchoredTo(zurShownPosition, zurMoveDuration).Eased(Ease.OutCubic).Await(showing);
        await bubble.ScaleTo(1, BubblePopDuration).Eased(bubblePopEase).Await(showing);
        zur.Play("talk", loop: true);
        await Say(question.QuestionAudio, showing);
        zur.Play("pointRight", loop: true);

        foreach (var button in ActiveButtons)
        {
            // An answer fades in while its voice speaks, and the next one waits for both. Three
            // answers without voices take 3 × 0.15 + 2 × 0.2 = 0.85 s, as no pause follows the
            // last.
            await Task.WhenAll(button.PlayAppear(AnswerAppearDuration, showing), Say(button.Answer.AnswerAudio, showing));
            if (button != ActiveButtons[^1]) await Wait.Seconds(DelayBetweenAnswersSeconds, showing);
        }

        zur.Play("idle", loop: true);
        // Only now do the buttons open, so a tap cannot cut into the question or the reading of
        // the answers.
        AwaitAnswer(showing);
    }

    async Task Guide(CancellationToken guiding)
    {
        // Throws if no shown button is right; ShowsRightAnswer lets a caller check that before
        // asking.
        var right = ActiveButtons.First(button => button.IsCorrect);
        await Wait.Seconds(Config.TimeBeforeGuidingAudio, guiding);
        Sound(Config.GuidingAudio, isShared: false);
        ActiveButtons.ForEach(button => button.PlayBlinkLoop());

        await Wait.Seconds(Config.TimeBeforeGuidingHand, guiding);
        ActiveButtons.ForEach(button => button.StopBlink());
        // Not awaited, because the hand taps until the guidance is cancelled, which Answer does.
        guidingController.ShowTap(right.Owner, guiding, Tween.Forever).Forget();

        await Wait.Seconds(Config.TimeBeforeAutoAnswer, guiding);
        // The three waits follow one another, so they add up: 5, 5 and 10 s would report 20. The
        // hand's last move of 0.3 s is not included.
        var waited = Config.TimeBeforeGuidingAudio + Config.TimeBeforeGuidingHand + Config.TimeBeforeAutoAnswer;
        ObserverManager.TriggerEvent(Tracking(InteractiveTrackingEventType.QuestionTimeout) with { WaitTimeSeconds = waited });
        await guidingController.Owner.MoveTo(right.Owner.Position, HandMoveDuration).Await(guiding);
        Answer(right, AnswerSource.System);
    }

    void Answer(InlineAnswerButtonBase chosen, AnswerSource source)
    {
        // Stops a pending prompt, hand or automatic choice. When Guide itself calls, this is its
        // last step, so nothing of it is cut short.
        guidingCts?.Cancel();

        // The prompt would talk over the next clip: a film's voice ends no other.
        SoundCommand.Play(SoundChannel.STOP_SOUND_LOOP_NEW_OBJECT, Config.GuidingAudio);
        ActiveButtons.ForEach(button => button.StopBlink());
        // Closed before OnAnswer, so that no second tap starts another flow while the feedback
        // plays. AwaitAnswer is what opens them again.
        ActiveButtons.SetOpen(false);
        chosen.IsChosen = true;
        zur.Act(chosen.IsCorrect ? "correct" : "shake");
        // OptionId counts from 1, by the button's place in the row: the first button has index 0
        // and is reported as 1.
        ObserverManager.TriggerEvent(Tracking(InteractiveTrackingEventType.AnswerSelect) with
        {
            OptionId = ActiveButtons.IndexOf(chosen) + 1,
            IsCorrect = chosen.IsCorrect,
            AnswerSource = source,
        });
        OnAnswer(chosen);
    }
}
