/*
 * Ties the page view, the microphone panel and the records of one visit together. Entering a page
 * counts its repeatable blocks and starts the narration, and UpdateUIForCurrentState then offers
 * the current sentence to the panel or disables its recorder. A score that comes back is stored by
 * paper and block, and is handed to the panel when that block is offered again. The constructor
 * subscribes to the panel and the book; Stop removes those handlers, and Start does not add them
 * again.
 */
namespace Pivran.Manager.Story.Shared;

/// <summary>The narrator reads a text block, and the child says it into the microphone panel for a score.</summary>
public abstract class SpeakingMode : PageModeController
{
    readonly SpeakingInteractionController speakingInteractionController;
    readonly SpeakingRecords records = new();

    protected SpeakingMode(PictureBookController bookController, SpeakingInteractionController panel) : base(bookController)
    {
        speakingInteractionController = panel;
        panel.Owner.SetActive(true);
        panel.InitializeAudioRecorderControlelr();
        panel.HideImmediately();
        panel.OnScoreReceived += HandleScoreReceived;
        panel.OnReplayRequest += HandleReplayRequest;
        bookController.OnPageIsDragging += OnPageIsDraggingHandler;
        bookController.OnPageDragEnded += OnPageDragEndedHandler;
    }

    public override void Start()
    {
        base.Start();
        // Assigned and not added, so it replaces an earlier action; Stop sets it back to null.
        speakingInteractionController.OnRecordStartAction = HandleRecordStart;
        records.Clear();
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

    /// <summary>
    /// Measured against the pages opened so far, so it can fall: 2 of 4 blocks recorded give 0.5,
    /// and opening another page with 4 blocks makes it 0.25.
    /// </summary>
    public override float GetRecordingCompletionPercentage() => records.RecordedShare;

    public override StoryMode GetStoryMode() => StoryMode.Speaking;

    /// <summary>
    /// This is the live dictionary, so a later Start, which clears the records, also empties a
    /// report that is still held.
    /// </summary>
    public override object GetDataReport() => records.ByPage;

    protected override void EnterPage(IPageView view)
    {
        records.CountPage(currentPageIndex, view.RepeatableBlockCount);
        NarrateFromStart(view);
    }

    protected override void OnResetAnimationComplete(IPageView view) => NarrateFromStart(view);

    protected override void HandleFlipPage(bool isSwipeLeft)
    {
        speakingInteractionController.CancelCurrentFeedback();
        base.HandleFlipPage(isSwipeLeft);
    }

    /// <summary>
    /// Returns false and changes nothing when no page is open or its last block is reached. The
    /// panel is updated after the next block has begun, because it is armed from the view's current
    /// word and index.
    /// </summary>
    protected override bool BringNextTextBlock()
    {
        if (currentPageView is not { IsOnLastTextBlock: false } view) return false;
        Resume();
        view.PlayNextTextBlock();
        UpdateCanDrag();
        UpdateUIForCurrentState();
        return true;
    }

    void NarrateFromStart(IPageView view)
    {
        // Praise for the sentence before must not talk over the narrator.
        speakingInteractionController.CancelCurrentFeedback();
        view.StartPageLifecycle();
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
        if (view.CurrentWord is not { CanBeRepeated: true, MainAudio: { } narration } block)
        {
            // Reached when there is no current word, when it may not be repeated, or when it has
            // no narration to take the recording time from.
            panel.DisableAudioRecorder();
            return;
        }

        panel.OfferSentence(block.Text, narration.Length, records.Find(bookController.CurrentPaper, view.CurrentTextBlockIndex));
    }

    void HandleScoreReceived(float score)
    {
        // Without a page or a word there is no block to store the score under, so it is dropped.
        if (currentPageView is not { CurrentWord: not null, CurrentTextBlockIndex: var block })
            return;

        records.Store(bookController.CurrentPaper, block, new(score, speakingInteractionController.LastRecordedClip));
    }

    void HandleRecordStart() => currentPageView?.InterruptCurrentTextBlock();

    void HandleReplayRequest() => currentPageView?.InterruptCurrentTextBlock();

    void OnPageIsDraggingHandler() => speakingInteractionController.HideImmediately();

    void OnPageDragEndedHandler(bool pageChanged)
    {
        // A turned page arms the panel itself through EnterPage, so only the old feedback is
        // ended. If the page falls back, the drag has already hidden the panel, and it must be
        // armed again for the same block.
        if (pageChanged)
            speakingInteractionController.CancelCurrentFeedback();
        else
            UpdateUIForCurrentState();
    }
}
