using Pivran.Manager.Story.Shared;
using Pivran.Support;
using PivranBase.Observer;

namespace Pivran.Manager.Story.AIStory;

/// <summary>The only reading mode of AI stories. A page runs itself; the mode opens, pauses, resets and turns it.</summary>
public sealed class AIStoryReadingController : IBookModeController
{
    const float AutoFlipDelay = 2, FlipSeconds = 1;
    const string TooltipFlow = TooltipIds.StoryControlTooltip;

    readonly AIStoryBookController bookController;
    readonly ITooltipManager? tooltipManager = SupportSystem.Find<ITooltipManager>(SupportSystem.ServiceIDs.TooltipManager);
    int currentPageIndex;

    /// <summary>The story is over: a page that is still in the air, or sliding in, lands in silence.</summary>
    bool isStopped;

    public AIStoryReadingController(AIStoryBookController bookController)
    {
        this.bookController = bookController;
        ControlHelper = new(bookController, bookController.Book, () => HandleFlipPage(isSwipeLeft: false), AutoFlipDelay);
    }

    public event Action? OnReadingCompleted;

    public BookControlHelper ControlHelper { get; }
    public bool IsPaused => ControlHelper.IsPaused;

    public void Start() => SetAutoFlip(false);

    public void Stop()
    {
        isStopped = true;
        ControlHelper.Stop();
        tooltipManager?.StopFlow(TooltipFlow);
    }

    public void SetAutoFlip(bool isEnabled) => ControlHelper.SetAutoFlip(isEnabled);

    public void Pause()
    {
        if (IsPaused) return;
        ControlHelper.Pause();
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.PAUSE_SOUND) { IsPausing = true });
        bookController.PauseCurrentPage();
    }

    public void Resume()
    {
        if (!IsPaused || isStopped) return;
        ObserverManager.TriggerEvent(new StoryResumedEvent());
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.PAUSE_SOUND) { IsPausing = false });
        ControlHelper.Resume();
        bookController.ResumeCurrentPage();
    }

    public async Task RequestReplay()
    {
        var previous = bookController.GetCurrentPage();
        ControlHelper.Stop();
        previous?.OnPageWillDisappear();
        await bookController.ReplayStory();
        bookController.HandleZurVisibility(previous, bookController.GetCurrentPage());
        await TriggerPageAction(0);
    }

    /// <summary>Opening a page ends a pause.</summary>
    public async Task TriggerPageAction(int pageIndex)
    {
        if (isStopped) return;
        currentPageIndex = pageIndex;
        Resume();
        ControlHelper.Reset();
        if (pageIndex < 0 || pageIndex >= bookController.Book.TotalPageCount) return;

        var page = await bookController.GetOrBindPage(pageIndex);
        page?.OnPageDidAppear();
        bookController.CanDrag = page is not StoryPage { IsOnLastTextBlock: false };
        if (pageIndex == 1) OfferTooltip();
    }

    /// <summary>A page without an activity has been narrated.</summary>
    public void HandleActivityComplete()
    {
        ControlHelper.HandleActivityComplete();
        if (currentPageIndex == 0) OfferTooltip();
    }

    public void HandleActivityCompleteWithOneTimeFlip() => ControlHelper.HandleActivityCompleteWithOneTimeFlip();

    public void OnResetPageRequested()
    {
        if (bookController.GetCurrentPage() is not StoryPage page || page.ActiveOverlay is { IsActivityActive: true }) return;
        ControlHelper.Stop();
        page.Rewind();
        bookController.PerformPageReset(_ => TriggerPageAction(bookController.CurrentPaper).Forget());
    }

    public void NotifyReadingCompleted() => OnReadingCompleted?.Invoke();

    public void OnAttemptToTurnPageWhileBlocked() => HandleFlipPage(bookController.IsSwipeLeft);

    /// <summary>Without auto-flip, a swipe in either direction brings the next text block while the page has one.</summary>
    /// <param name="isSwipeLeft">Towards the previous page.</param>
    public void HandleFlipPage(bool isSwipeLeft)
    {
        if (!ControlHelper.IsAutoFlipEnabled && bookController.GetCurrentPage() is StoryPage { IsOnLastTextBlock: false } page)
        {
            Resume();
            page.PlayNextTextBlock();
        }
        else if (isSwipeLeft)
        {
            if (bookController.CurrentPaper > 0) PageFlipper.FlipPage(bookController.Book, FlipSeconds, FlipMode.LeftToRight);
        }
        else if (bookController.IsAtLastPage())
        {
            NotifyReadingCompleted();
        }
        else
        {
            PageFlipper.FlipPage(bookController.Book, FlipSeconds, FlipMode.RightToLeft);
        }
    }

    /// <summary>Any drag calls off a turn that was about to come by itself.</summary>
    public void OnBeginPageDrag(PointerEvent pointer) => ControlHelper.Stop();

    public void OnPageElementClicked(object element, Vector2 position) =>
        (bookController.GetCurrentPage() as StoryPage)?.HandleElementClick((PageElement)element, position);

    public void OnPageNarrationComplete() => (bookController.GetCurrentPage() as StoryPage)?.CompleteNarration();

    public float GetRecordingCompletionPercentage() => 0;

    public StoryMode GetStoryMode() => StoryMode.Reading;

    public object GetDataReport() => currentPageIndex;

    void OfferTooltip()
    {
        if (!ControlHelper.IsAutoFlipEnabled && tooltipManager?.TryStartFlow(TooltipFlow) == false)
            DebugPivran.Log(() => $"[AIStoryReadingController] Flow '{TooltipFlow}' isn't started.");
    }
}
