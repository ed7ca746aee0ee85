namespace Pivran.Manager.Story.AIStory;

/// <summary>A question with two answers, which the child may try as often as needed. After a pause it is asked again.</summary>
public abstract class ChoiceActivity : PageActivity
{
    [Scene] protected float fadeDuration = 0.3f, moveDuration = 0.5f;
    [Scene] protected Ease moveEase = Ease.OutCubic;
    [Scene] float postAnimationDelay = 1.5f, delayBetweenAudioClips = 0.5f;
    [Scene] InteractionGuidingHelper guidingHelper;

    AnswerButtonBase[] buttons = [];

    protected MultipleChoiceData Data { get; private set; }

    /// <summary>The question has been asked, and no answer is being dealt with.</summary>
    protected bool IsWaitingForAnswer { get; private set; }

    public override void Initialize(AIStoryPageData page, AIStoryBookController book, Action onComplete)
    {
        base.Initialize(page, book, onComplete);
        Data = page.MultipleChoiceActivity!;
        buttons = SetUpQuestion();
        foreach (var (button, answer) in buttons.Zip(Data.Answers))
        {
            button.Setup(answer);
            button.OnClick = () => OnAnswerClicked(button).Forget();
        }
    }

    public override void Disappear()
    {
        base.Disappear();
        ResetVisualState();
    }

    public override void Pause()
    {
        Visit.End();
        Visit.StopTalking();
        StopSounds();
        SetButtonsInteractable(false);
    }

    public override void Resume()
    {
        if (IsComplete) return;
        ResetVisualState();
        RenewVisit();
        Begin();
    }

    /// <summary>Shows the question's text, and gives the two buttons that are to be used.</summary>
    protected abstract AnswerButtonBase[] SetUpQuestion();

    /// <summary>Up to the moment at which Zur cheers.</summary>
    protected abstract Task ProcessCorrectAnswerAsync(AnswerButtonBase chosen, AnswerButtonBase unchosen, ActivityVisit visit);

    /// <summary>Up to the moment at which Zur shakes his head.</summary>
    protected abstract Task ProcessIncorrectAnswerAsync(AnswerButtonBase chosen, ActivityVisit visit);

    protected sealed override Task Play(ActivityVisit visit) =>
        StartPageSequenceAsync(visit).OrLog("Page sequence was cancelled.");

    /// <summary>Asks the question, and then shows and reads the answers.</summary>
    protected virtual async Task StartPageSequenceAsync(ActivityVisit visit)
    {
        visit.Show(ZurAnimationState.Play);
        await visit.Hear(Data.QuestionAudio);
        foreach (var button in buttons)
        {
            await visit.Rest(delayBetweenAudioClips);
            await Task.WhenAll(button.PlayAppearAnimation(fadeDuration, visit.Token), visit.Hear(button.AnswerData.AnswerAudio));
        }

        await visit.GoOn();
        visit.StopTalking();
        SetButtonsInteractable(true);
    }

    protected virtual void ResetVisualState()
    {
        SetButtonsInteractable(false);
        foreach (var button in buttons) button.ResetVisualState();
    }

    Task OnAnswerClicked(AnswerButtonBase chosen)
    {
        SetButtonsInteractable(false);
        return chosen.AnswerData.IsCorrect
            ? AnswerRight(chosen, Visit).OrLog("Correct answer flow was cancelled.")
            : AnswerWrong(chosen, Visit).OrLog("Incorrect answer flow was cancelled.");
    }

    async Task AnswerRight(AnswerButtonBase chosen, ActivityVisit visit)
    {
        await ProcessCorrectAnswerAsync(chosen, buttons.First(button => button != chosen), visit);
        visit.Cheer();
        await (Data.EncouragementFeedbackAudio is { } praise ? visit.Hear(praise) : visit.Rest(postAnimationDelay));
        Complete();
    }

    async Task AnswerWrong(AnswerButtonBase chosen, ActivityVisit visit)
    {
        await ProcessIncorrectAnswerAsync(chosen, visit);
        await Task.WhenAll(visit.React(ZurAnimationState.Wrong), visit.Hear(Data.IncorrectFeedbackAudio));
        await visit.GoOn();
        SetButtonsInteractable(true);
    }

    void SetButtonsInteractable(bool isWaiting)
    {
        IsWaitingForAnswer = isWaiting;
        foreach (var button in buttons) button.SetInteractable(isWaiting);
        if (isWaiting) StartGuidingBehavior();
        else guidingHelper.StopGuiding();
    }

    void StartGuidingBehavior()
    {
        var rightOnes = Array.FindAll(buttons, button => button.AnswerData.IsCorrect);
        if (rightOnes is not []) guidingHelper.StartGuiding(Chance.Pick(rightOnes).Owner);
    }
}
