using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.VideoStory;

/// <summary>Each page plays once, and the child says its sentences for a score while the video stands at its start.</summary>
public sealed class VideoStorySpeakingController : VideoModeController
{
    /// <summary>What a sentence without a narration counts as.</summary>
    const float UsualSentenceSeconds = 2;

    static readonly TaggedLog log = new("[VIDEO_SPEAKING]");

    readonly SpeakingInteractionController speakingInteractionController;
    readonly SpeakingRecords records = new();

    public VideoStorySpeakingController(VideoStoryBookController book, SpeakingInteractionController panel) : base(book)
    {
        speakingInteractionController = panel;
        panel.Owner.SetActive(true);
        panel.InitializeAudioRecorderControlelr();
        panel.HideImmediately();
    }

    public override void Start()
    {
        base.Start();
        records.Clear();
        speakingInteractionController.OnRecordStartAction = HandleRecordStart;
        speakingInteractionController.OnReplayRequest = HandleRecordStart;
        speakingInteractionController.OnScoreReceived += HandleScoreReceived;
        bookController.OnPageIsDragging += speakingInteractionController.HideImmediately;
        bookController.OnPageDragEnded += OnPageDragEndedHandler;
    }

    public override void Stop()
    {
        base.Stop();
        speakingInteractionController.OnRecordStartAction = null;
        speakingInteractionController.OnReplayRequest = null;
        speakingInteractionController.OnScoreReceived -= HandleScoreReceived;
        bookController.OnPageIsDragging -= speakingInteractionController.HideImmediately;
        bookController.OnPageDragEnded -= OnPageDragEndedHandler;
    }

    public override void Pause()
    {
        if (!IsPaused) PauseSounds(true);
        base.Pause();
    }

    public override void Resume()
    {
        if (IsPaused) PauseSounds(false);
        base.Resume();
    }

    public override void OnPageNarrationComplete()
    {
        speakingInteractionController.IsFilmPlaying = false;
        UpdateCanDrag();
    }

    public override float GetRecordingCompletionPercentage() => records.RecordedShare;

    public override StoryMode GetStoryMode() => StoryMode.Speaking;

    public override object GetDataReport() => records.ByPage;

    protected override void EnterPage(VideoPageView view)
    {
        // Praise for the sentence before must not talk over the narrator.
        speakingInteractionController.CancelCurrentFeedback();
        speakingInteractionController.IsFilmPlaying = true;
        records.CountPage(currentPageIndex, view.TextBlockCount);
        view.StartPageLifecycle();
        UpdateCanDrag();
        UpdateUIForCurrentState();
    }

    protected override void HandleFlipPage(bool isSwipeLeft)
    {
        Resume();
        speakingInteractionController.CancelCurrentFeedback();
        base.HandleFlipPage(isSwipeLeft);
    }

    protected override bool BringNextTextBlock()
    {
        if (currentPageView is not { IsOnLastTextBlock: false } view) return false;
        view.PlayNextTextBlock();
        UpdateCanDrag();
        UpdateUIForCurrentState();
        return true;
    }

    void UpdateCanDrag() => bookController.CanDrag = currentPageView?.IsOnLastTextBlock ?? true;

    void UpdateUIForCurrentState()
    {
        if (currentPageView is not { CurrentTextBlockData.WordData: { Text.Length: > 0 } sentence } view)
        {
            speakingInteractionController.DisableAudioRecorder();
            return;
        }

        var earlier = records.Find(bookController.CurrentPaper, view.CurrentTextBlockIndex);
        speakingInteractionController.OfferSentence(sentence.Text, sentence.MainAudio?.Length ?? UsualSentenceSeconds, earlier);
    }

    void HandleScoreReceived(float score)
    {
        if (currentPageView is { CurrentTextBlockData: not null, CurrentTextBlockIndex: var block })
            records.Store(bookController.CurrentPaper, block, new(score, speakingInteractionController.LastRecordedClip));
    }

    void HandleRecordStart()
    {
        speakingInteractionController.IsFilmPlaying = false;
        if (currentPageView is { } view) ResetVideoToPageStart(view.StartTimeFrame).Forget();
    }

    async Task ResetVideoToPageStart(int frame)
    {
        try
        {
            bookController.StopPlayback();
            await bookController.PrepareActiveForFrame(frame);
            log.Info($"Video reset to frame {frame} and paused for recording");
        }
        catch (Exception failure) when (failure is not OperationCanceledException)
        {
            log.Error($"Failed to reset video: {failure.Message}");
        }
    }

    void OnPageDragEndedHandler(bool pageChanged)
    {
        if (pageChanged) speakingInteractionController.CancelCurrentFeedback();
        else UpdateUIForCurrentState();
    }
}
