using Pivran.Support;
using PivranBase.Observer;

namespace Pivran.Manager.Story.Shared;

/// <summary>What the modes of all books share: the timer that turns pages, replaying, turning and the end of the reading.</summary>
public abstract class BookModeController<TBook> : IBookModeController where TBook : BaseBookController
{
    const float AutoFlipDelay = 2, FlipSeconds = 1;
    const string Tour = TooltipIds.StoryControlTooltip;

    TaggedLog log => field ??= new($"[{GetType().Name}]");

    readonly ITooltipManager? tooltipManager = SupportSystem.Find<ITooltipManager>(SupportSystem.ServiceIDs.TooltipManager);

    protected readonly TBook bookController;
    protected readonly BookControlHelper controlHelper;
    protected int currentPageIndex;

    protected BookModeController(TBook bookController)
    {
        this.bookController = bookController;
        controlHelper = new(bookController, bookController.Book, () => HandleFlipPage(isSwipeLeft: false), AutoFlipDelay,
            () => bookController.IsAnimationPlaying);
        bookController.OnPageFlipCompleted += OfferTourOnSecondPage;
    }

    public event Action? OnReadingCompleted;

    public bool IsPaused => controlHelper.IsPaused;

    /// <summary>While a child speaks, nobody hurries them on.</summary>
    public virtual bool IsWaitingForSwipe =>
        !IsStopped && GetStoryMode() == StoryMode.Reading && controlHelper.IsWaitingForSwipe;

    protected virtual bool HasTour => false;

    /// <summary>The story is over: a page that is still in the air, or sliding in, lands in silence.</summary>
    protected bool IsStopped { get; private set; }

    public virtual void Start()
    {
        IsStopped = false;
        controlHelper.SetAutoFlip(false);
    }

    public virtual void Stop()
    {
        IsStopped = true;
        controlHelper.Stop();

        // The tour is about this book, and must not outlast it.
        tooltipManager?.StopFlow(Tour);
    }

    public abstract void Pause();

    public abstract void Resume();

    public virtual async Task RequestReplay()
    {
        controlHelper.Stop();
        await bookController.ReplayStory();
        await TriggerPageAction(0);
    }

    public abstract Task TriggerPageAction(int pageIndex);

    /// <summary>A page is not turned while the child touches it.</summary>
    public void OnBeginPageDrag(PointerEvent pointer) => controlHelper.Stop();

    public void OnEndPageDrag() => controlHelper.WaitAnew();

    /// <summary>Who taps is not done with the page.</summary>
    public void OnPageTapped() => controlHelper.WaitAnew();

    public virtual void OnPageElementClicked(object element, Vector2 position) { }

    public virtual void OnPageNarrationComplete() { }

    public abstract void OnResetPageRequested();

    public void NotifyReadingCompleted() => OnReadingCompleted?.Invoke();

    public void OnAttemptToTurnPageWhileBlocked() => HandleFlipPage(bookController.IsSwipeLeft);

    public virtual float GetRecordingCompletionPercentage() => 0;

    public virtual StoryMode GetStoryMode() => StoryMode.Reading;

    public virtual object GetDataReport() => currentPageIndex;

    /// <summary>Goes one step on, to the next text block or the next page: for the auto-flip timer and a blocked swipe.</summary>
    /// <param name="isSwipeLeft">Towards the previous page, from whichever text block.</param>
    protected virtual void HandleFlipPage(bool isSwipeLeft)
    {
        if (isSwipeLeft || !BringNextTextBlock()) TurnOrFinish(isSwipeLeft);
    }

    /// <summary>False if the page has none that waits for a swipe.</summary>
    protected virtual bool BringNextTextBlock() => false;

    /// <summary>Shows each child once how a book is handled. Whoever has the pages turned for them need not know.</summary>
    protected void OfferTour()
    {
        if (HasTour && !ControlMenu.IsOpen && !controlHelper.IsAutoFlipEnabled && tooltipManager?.TryStartFlow(Tour) != true)
            log.Info($"Flow '{Tour}' isn't started.");
    }

    protected static void PauseSounds(bool isPausing) =>
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.PAUSE_SOUND) { IsPausing = isPausing });

    /// <summary>Turns the page in the direction of the swipe. Past the last page the reading ends.</summary>
    protected void TurnOrFinish(bool isSwipeLeft)
    {
        if (isSwipeLeft) PageFlipper.FlipPage(bookController.Book, FlipSeconds, FlipMode.LeftToRight);
        else if (bookController.IsAtLastPage()) NotifyReadingCompleted();
        else PageFlipper.FlipPage(bookController.Book, FlipSeconds, FlipMode.RightToLeft);
    }

    void OfferTourOnSecondPage(int page)
    {
        if (page == 1 && !IsStopped) OfferTour();
    }
}
