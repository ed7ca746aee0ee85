using Pivran.Course;

namespace Pivran.Manager.Story.Shared;

/// <summary>The narrator reads a text block, and the child says it into the microphone panel for a score.</summary>
public abstract class SpeakingMode : PageModeController
{
    readonly SpeakingInteractionController speakingInteractionController;

    /// <summary>By page and then by text block. An unrecorded block is null, or lies beyond the list's end.</summary>
    readonly Dictionary<int, List<TextBlockRecord?>> sessionRecords = [];

    readonly HashSet<int> countedPageIndices = [];

    /// <summary>Of the pages that have been opened so far.</summary>
    int totalTextBlocksInStory;

    protected SpeakingMode(PictureBookController bookController, SpeakingInteractionController panel) : base(bookController)
    {
        speakingInteractionController = panel;
        panel.Owner.SetActive(true);
        panel.InitializeAudioRecorderControlelr();
        panel.OnScoreReceived += HandleScoreReceived;
        panel.OnReplayRequest += HandleReplayRequest;
        bookController.OnPageIsDragging += OnPageIsDraggingHandler;
        bookController.OnPageDragEnded += OnPageDragEndedHandler;
    }

    public override void Start()
    {
        base.Start();
        speakingInteractionController.OnRecordStartAction = HandleRecordStart;
        totalTextBlocksInStory = 0;
        countedPageIndices.Clear();
        sessionRecords.Clear();
    }

    public override void Stop()
    {
        base.Stop();
        speakingInteractionController.OnRecordStartAction = null;
        speakingInteractionController.OnScoreReceived -= HandleScoreReceived;
        speakingInteractionController.OnReplayRequest -= HandleReplayRequest;
        bookController.OnPageIsDragging -= OnPageIsDraggingHandler;
        bookController.OnPageDragEnded -= OnPageDragEndedHandler;
    }

    public override void OnPageNarrationComplete()
    {
        UpdateCanDrag();
        controlHelper.HandleActivityComplete();
    }

    public override void StopPageAction()
    {
        currentPageView?.StopNarration();
        base.StopPageAction();
    }

    public override float GetRecordingCompletionPercentage() => totalTextBlocksInStory == 0
        ? 0
        : (float)sessionRecords.Values.Sum(page => page.Count(record => record is not null)) / totalTextBlocksInStory;

    public override StoryMode GetStoryMode() => StoryMode.Speaking;

    public override object GetDataReport() => sessionRecords;

    protected override void EnterPage(IPageView view)
    {
        if (countedPageIndices.Add(currentPageIndex))
            totalTextBlocksInStory += view.TextBlockCount;
        NarrateFromStart(view);
    }

    protected override void OnResetAnimationComplete(IPageView view) => NarrateFromStart(view);

    protected override void HandleFlipPage()
    {
        speakingInteractionController.CancelCurrentFeedback();
        if (currentPageView is not { IsOnLastTextBlock: false } view)
        {
            TurnOrFinish();
            return;
        }

        Resume();
        view.PlayNextTextBlock();
        UpdateCanDrag();
        UpdateUIForCurrentState();
    }

    void NarrateFromStart(IPageView view)
    {
        // Praise for the sentence before must not talk over the narrator.
        speakingInteractionController.CancelCurrentFeedback();
        view.StartNarration();
        UpdateCanDrag();
        UpdateUIForCurrentState();
    }

    /// <summary>Arms the panel for the text block on screen, and shows what the child has earned for it already.</summary>
    void UpdateUIForCurrentState()
    {
        var panel = speakingInteractionController;
        if (currentPageView is not { } view)
            return;

        // The time that the child gets is measured by the narration.
        if (view.CurrentWord is not { MainAudio: { } narration } block)
        {
            panel.DisableAudioRecorder();
            return;
        }

        var page = sessionRecords.GetValueOrDefault(bookController.CurrentPaper);
        if (page?.ElementAtOrDefault(view.CurrentTextBlockIndex) is { } record)
        {
            panel.SetReplayAudioClip(record.RecordedClip);
            panel.ShowScoreResult(record.Score, animationOnly: true);
        }
        else
        {
            panel.SetState(DraggableMicButtonState.ReadyToRecord);
        }

        panel.PrepareForNewRecording(block.Text, narration.Length);
    }

    void HandleScoreReceived(float score)
    {
        if (currentPageView is not { CurrentWord: not null, CurrentTextBlockIndex: var block })
            return;

        if (!sessionRecords.TryGetValue(bookController.CurrentPaper, out var page))
            sessionRecords[bookController.CurrentPaper] = page = [];
        while (page.Count <= block)
            page.Add(null);
        page[block] = new TextBlockRecord(score, speakingInteractionController.LastRecordedClip);
    }

    void HandleRecordStart() => currentPageView?.InterruptCurrentTextBlock();

    void HandleReplayRequest() => currentPageView?.InterruptCurrentTextBlock();

    void OnPageIsDraggingHandler() => speakingInteractionController.HideImmediately();

    void OnPageDragEndedHandler(bool pageChanged)
    {
        if (pageChanged)
            speakingInteractionController.CancelCurrentFeedback();
        else
            UpdateUIForCurrentState();
    }
}
