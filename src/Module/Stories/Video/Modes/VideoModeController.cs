using Pivran.Manager.Story.Shared;
using PivranBase.Observer;

namespace Pivran.Manager.Story.VideoStory;

/// <summary>What both modes of a video story share: a page plays its slice when it is opened, and after a reset.</summary>
public abstract class VideoModeController : IBookModeController
{
    const float AutoFlipDelay = 2, FlipSeconds = 1;

    protected readonly VideoStoryBookController bookController;
    protected readonly BookControlHelper controlHelper;
    protected VideoPageView? currentPageView;
    protected int currentPageIndex;

    /// <summary>The story is over: a page that is still in the air, or sliding in, does not play.</summary>
    bool isStopped;

    protected VideoModeController(VideoStoryBookController bookController)
    {
        this.bookController = bookController;
        controlHelper = new BookControlHelper(bookController, bookController.Book, HandleFlipPage, AutoFlipDelay);
    }

    public event Action? OnReadingCompleted;

    public bool IsPaused => controlHelper.IsPaused;

    public virtual void Start()
    {
        isStopped = false;
        controlHelper.SetAutoFlip(false);
    }

    public virtual void Stop()
    {
        isStopped = true;
        controlHelper.Stop();
        bookController.StopPlayback();
    }

    public virtual void Pause()
    {
        controlHelper.Pause();
        bookController.PauseCurrentPage();
    }

    public virtual void Resume()
    {
        if (!IsPaused) return;
        ObserverManager.TriggerEvent(new StoryResumedEvent());
        controlHelper.Resume();
        bookController.ResumeCurrentPage();
    }

    public async Task RequestReplay()
    {
        controlHelper.Stop();
        await bookController.ReplayStory();
        await TriggerPageAction(0);
    }

    public Task TriggerPageAction(int pageIndex)
    {
        currentPageIndex = pageIndex;
        bookController.PreparePreviewForPaper(pageIndex - 1);
        bookController.PreparePreviewForPaper(pageIndex + 1);
        if (bookController.ViewOf(pageIndex) is { } view) PlayPage(view);
        return Task.CompletedTask;
    }

    public void OnResetPageRequested()
    {
        if (currentPageView is null) return;
        controlHelper.Reset();
        bookController.PerformPageReset(currentPageView, PlayPage);
    }

    public void NotifyReadingCompleted() => OnReadingCompleted?.Invoke();

    public void OnAttemptToTurnPageWhileBlocked() => HandleFlipPage();

    // Nothing on a video page answers a touch.
    public void OnBeginPageDrag(PointerEvent pointer) { }

    public void OnPageElementClicked(object element, Vector2 position) { }

    public abstract void OnPageNarrationComplete();

    public abstract float GetRecordingCompletionPercentage();

    public abstract StoryMode GetStoryMode();

    public abstract object GetDataReport();

    /// <summary>Turns to the next page, or ends the reading on the last: for the auto-flip timer and a blocked swipe.</summary>
    protected virtual void HandleFlipPage()
    {
        if (bookController.IsAtLastPage())
        {
            NotifyReadingCompleted();
            return;
        }

        PageFlipper.FlipPage(bookController.Book, FlipSeconds, FlipMode.RightToLeft);
        if (bookController.IsPageFlipping) bookController.PrepareForTurn();
    }

    /// <summary>The page has begun from its start.</summary>
    protected virtual void EnterPage(VideoPageView view) { }

    /// <summary>The page's slice has played to its end.</summary>
    void OnPageSliceComplete()
    {
        OnPageNarrationComplete();
        controlHelper.HandleActivityComplete();
    }

    /// <summary>A page that begins ends a pause.</summary>
    void PlayPage(VideoPageView view)
    {
        if (isStopped) return;
        currentPageView = view;
        controlHelper.Reset();
        Resume();
        view.PlaySlice(OnPageSliceComplete);
        EnterPage(view);
    }
}
