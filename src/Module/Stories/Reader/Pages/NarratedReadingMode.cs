namespace Pivran.Manager.Story.Shared;

/// <summary>The narrator reads each page; then stars hint at the things in the picture, and these answer taps.</summary>
public abstract class NarratedReadingMode(PictureBookController bookController) : PageModeController(bookController)
{
    /// <summary>With the page's index.</summary>
    public event Action<int>? OnPageNarrationCompleteRequested, OnPageResetRequested;

    /// <summary>With the indexes of the page and of the block.</summary>
    public event Action<int, int>? OnTextBlockNarrationCompleteRequested;

    /// <summary>With the page's index and its number of text blocks, whenever it is opened or reset.</summary>
    public event Action<int, int>? OnPageBlocksRegistered;

    /// <summary>A text block has been heard, and the next one waits for a swipe.</summary>
    public bool IsBetweenBlocks { get; private set; }

    public override bool IsWaitingForSwipe => base.IsWaitingForSwipe || (IsBetweenBlocks && !IsPaused && !IsStopped);

    protected override bool HasTour => true;

    /// <summary>Whether a swipe to the next text block ends a pause.</summary>
    protected virtual bool ResumesForNextBlock => true;

    public void SetAutoFlip(bool isEnabled)
    {
        controlHelper.SetAutoFlip(isEnabled);
        currentPageView?.SetAutoFlipEnabled(isEnabled);
        ReadOnIfWaiting();
    }

    public override void Resume()
    {
        base.Resume();
        ReadOnIfWaiting();
    }

    public override void OnPageElementClicked(object element, Vector2 position)
    {
        if (!bookController.IsNarrationPlaying) SayWordOf(element, position);
    }

    public override void OnPageNarrationComplete()
    {
        if (currentPageView is not { } view) return;
        bookController.IsNarrationPlaying = false;
        UpdateCanDrag();
        OnPageNarrationCompleteRequested?.Invoke(currentPageIndex);

        if (view.IsOnLastTextBlock)
        {
            if (!bookController.AreElementInteractionsBlocked()) view.StartHintSequence();
            controlHelper.HandleActivityComplete();
        }
        else if (controlHelper.IsAutoFlipEnabled)
        {
            PlayNextTextBlock(view);
        }

        if (currentPageIndex == 0) OfferTour();
    }

    public override void OnResetPageRequested()
    {
        if (currentPageView is not null) OnPageResetRequested?.Invoke(currentPageIndex);
        base.OnResetPageRequested();
    }

    public override void StopPageAction()
    {
        IsBetweenBlocks = false;
        currentPageView?.StopNarration();
        bookController.IsNarrationPlaying = false;
        base.StopPageAction();
    }

    protected override void LeavePage()
    {
        IsBetweenBlocks = false;
        currentPageView?.OnTextBlockNarrationComplete -= HandleTextBlockNarrationComplete;
    }

    protected override void EnterPage(IPageView view)
    {
        view.OnTextBlockNarrationComplete += HandleTextBlockNarrationComplete;
        Narrate(view);
    }

    protected override void OnResetAnimationComplete(IPageView view) => Narrate(view);

    protected override bool BringNextTextBlock()
    {
        if (controlHelper.IsAutoFlipEnabled || currentPageView is not { IsOnLastTextBlock: false } view) return false;
        if (ResumesForNextBlock) Resume();
        PlayNextTextBlock(view);
        UpdateCanDrag();
        return true;
    }

    /// <summary>The narration starts last: on a page with nothing to say it ends inside the call.</summary>
    void Narrate(IPageView view)
    {
        view.SetAutoFlipEnabled(controlHelper.IsAutoFlipEnabled);
        UpdateCanDrag();
        OnPageBlocksRegistered?.Invoke(currentPageIndex, view.TextBlockCount);
        bookController.IsNarrationPlaying = true;
        view.StartPageLifecycle();
    }

    /// <summary>Auto-flip that is switched on between two blocks needs no swipe to get going.</summary>
    void ReadOnIfWaiting()
    {
        if (IsBetweenBlocks && controlHelper.IsAutoFlipEnabled && !IsPaused && currentPageView is { } view)
            PlayNextTextBlock(view);
    }

    void PlayNextTextBlock(IPageView view)
    {
        IsBetweenBlocks = false;
        bookController.IsNarrationPlaying = true;
        view.PlayNextTextBlock();
    }

    void HandleTextBlockNarrationComplete(int blockIndex)
    {
        IsBetweenBlocks = !controlHelper.IsAutoFlipEnabled
            && currentPageView is { IsOnLastTextBlock: false, AdvancesByItself: false };

        // Nobody speaks until then, and the page answers taps.
        if (IsBetweenBlocks) bookController.IsNarrationPlaying = false;
        OnTextBlockNarrationCompleteRequested?.Invoke(currentPageIndex, blockIndex);

        // Here the story waits for the child's very first swipe.
        if (IsBetweenBlocks && currentPageIndex == 0) OfferTour();
    }
}
