using Pivran.Manager.Story.AIStory.Utilities;
using PivranBase.Record;

namespace Pivran.Manager.Story.AIStory;

/// <summary>
/// The child reads a sentence aloud for a score. After two poor readings its words can be tapped, and a button leads to the
/// practice. A pause holds all this where it is.
/// </summary>
public sealed class ReadAloudActivity : PageActivity
{
    TaggedLog log => field ??= new(Tag);

    [Scene] SentenceWordClickHandler sentenceWordClickHandler;
    [Scene] Button practiceButton;
    [Scene] PracticeModeController practiceModeController;
    [Scene] ReadingFeedback feedback;

    /// <summary>Shows the practice to a child who goes on waiting for the microphone.</summary>
    [Scene] InteractionGuidingHelper guidingHelper;

    [Scene] float delayBeforeRecording = 1;

    /// <summary>On a page of its own each visit has both attempts, and the practice is offered without score colours.</summary>
    [Scene] bool isOwnPage;

    RecordingFlowHandler recordingFlowHandler;

    [Scene] public Text SentenceText { get; private set; }
    [Scene] public Image QuestionImage { get; private set; }
    [Scene] public AudioRecorderController AudioRecorder { get; private set; }

    /// <summary>Brings the sentence and the picture in, before anything is said.</summary>
    public Func<CancellationToken, Task>? Entrance { get; set; }

    public bool IsPracticeModeActive => practiceModeController.IsActive;

    string Tag => isOwnPage ? "RecordingPage:" : "RecordingOverlay:";

    public override void Initialize(AIStoryPageData page, AIStoryBookController book, Action onComplete)
    {
        base.Initialize(page, book, onComplete);
        var data = page.RecordingActivity!;
        sentenceWordClickHandler.Initialize(data);
        QuestionImage.Owner.Parent!.Get<AutoSizing>()?.DoSizing();
        QuestionImage.Sprite = data.AnswerImages.FirstOrDefault();
        QuestionImage.Enabled = QuestionImage.Sprite is not null;
        FitPicture();

        recordingFlowHandler = new(
            AudioRecorder, data, SentenceText, feedback, delayBeforeRecording, sentenceWordClickHandler.SetupSentenceText);
        SetupPracticeUI(data.AnswerCriticalWords);
    }

    public override void Appear()
    {
        base.Appear();
        if (isOwnPage) recordingFlowHandler.RecordAttempt = 0;
        sentenceWordClickHandler.SetupSentenceText();
        HidePracticeButton();
        AudioRecorder.Owner.SetShown(true);

        // Only now, since it connects to the scorer, and the page was made while another one was being read.
        AudioRecorder.Initialize();
    }

    public override void Disappear()
    {
        base.Disappear();
        AudioRecorder.ResetSession();
        if (IsPracticeModeActive) practiceModeController.EndPracticeMode();
        FitPicture();
    }

    public override void Pause()
    {
        Visit.IsPaused = true;
        StopSounds();
        AudioRecorder.ResetSession();
        guidingHelper.StopGuiding();
        practiceModeController.SetPaused(true);
    }

    public override void Resume()
    {
        Visit.IsPaused = false;
        if (practiceButton.Owner.ActiveSelf) ShowTheWayOn();
        practiceModeController.SetPaused(false);
    }

    protected override async Task Play(ActivityVisit visit)
    {
        if (Entrance is not null)
        {
            visit.Show(ZurAnimationState.Idle);
            AudioRecorder.Owner.SetShown(false);
            await Entrance(visit.Token);
            AudioRecorder.Owner.SetShown(true);
        }

        if (await recordingFlowHandler.StartFlowAsync(visit)) Complete();
        else await OnMaxAttemptsReached(visit);
    }

    async Task OnMaxAttemptsReached(ActivityVisit visit)
    {
        await visit.Watch(ZurAnimationState.End).OrLog($"{Tag} Recording Zur end animation was cancelled.");
        Book.HideZur();
        ShowPracticeButton();
    }

    void FitPicture()
    {
        QuestionImage.Owner.AnchoredPosition = Vector2.Zero;
        if (QuestionImage.Sprite is { } picture) QuestionImage.Owner.Size = picture.Size;
        ImageScalingHelper.ScaleImageToParentWidth(QuestionImage, preserveAspectRatio: true);
    }

    void SetupPracticeUI(List<AIWord> criticalWords)
    {
        practiceButton.Clicked += TransitionToPracticeMode;
        log.Info($"Initializing practice mode with {criticalWords.Count} critical words");
        practiceModeController.Initialize(Book, criticalWords);
        practiceModeController.OnPracticeCompleted += OnPracticeCompleted;
        HidePracticeButton();
    }

    void OnPracticeCompleted()
    {
        log.Info("Practice mode completed, triggering auto flip");
        Complete();
    }

    void ShowPracticeButton()
    {
        if (isOwnPage) sentenceWordClickHandler.SetupSentenceText();
        practiceButton.Owner.SetActive(true);
        ShowTheWayOn();
        AudioRecorder.Owner.SetShown(false);
        sentenceWordClickHandler.SetInteractable(Visit);
    }

    /// <summary>From below, since the button lies at the page's edge.</summary>
    void ShowTheWayOn() => guidingHelper.StartGuiding(practiceButton.Owner, at: new(0.5f, 0.3f));

    void HidePracticeButton()
    {
        practiceButton.Owner.SetActive(false);
        guidingHelper.StopGuiding();
        sentenceWordClickHandler.SetInteractable(null);
    }

    /// <summary>A child who asks for the practice in a paused story wants it to go on.</summary>
    void TransitionToPracticeMode()
    {
        Book.ReadingModeController.Resume();
        HidePracticeButton();
        practiceModeController.StartPracticeMode();
    }
}

public sealed class RecordingPage : ActivityPage
{
    protected override PageActivity Activity => Owner.Require<ReadAloudActivity>();
}
