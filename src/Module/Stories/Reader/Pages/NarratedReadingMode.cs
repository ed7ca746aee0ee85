using Pivran.Support;

namespace Pivran.Manager.Story.Shared;

/// <summary>The narrator reads each page; then stars hint at the things in the picture, and these answer taps.</summary>
public abstract class NarratedReadingMode(PictureBookController bookController) : PageModeController(bookController)
{
    const string TooltipFlow = TooltipIds.StoryControlTooltip;

    readonly ITooltipManager? tooltipManager = SupportSystem.Find<ITooltipManager>(SupportSystem.ServiceIDs.TooltipManager);

    /// <summary>A text block has been heard, and the next one waits for a swipe.</summary>
    bool isBetweenBlocks;

    /// <summary>With the page's index.</summary>
    public event Action<int>? OnPageNarrationCompleteRequested, OnPageResetRequested;

    /// <summary>With the indexes of the page and of the block.</summary>
    public event Action<int, int>? OnTextBlockNarrationCompleteRequested;

    /// <summary>With the page's index and its number of text blocks, whenever it is opened or reset.</summary>
    public event Action<int, int>? OnPageBlocksRegistered;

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

    /// <summary>The tooltip is about this book, and must not outlast it.</summary>
    public override void Stop()
    {
        base.Stop();
        tooltipManager?.StopFlow(TooltipFlow);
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

        if (currentPageIndex == 0) OfferTooltip();
    }

    public override void OnResetPageRequested()
    {
        if (currentPageView is not null) OnPageResetRequested?.Invoke(currentPageIndex);
        base.OnResetPageRequested();
    }

    public override void StopPageAction()
    {
        isBetweenBlocks = false;
        currentPageView?.StopNarration();
        bookController.IsNarrationPlaying = false;
        base.StopPageAction();
    }

    protected override void LeavePage()
    {
        isBetweenBlocks = false;
        currentPageView?.OnTextBlockNarrationComplete -= HandleTextBlockNarrationComplete;
    }

    protected override void EnterPage(IPageView view)
    {
        view.OnTextBlockNarrationComplete += HandleTextBlockNarrationComplete;
        Narrate(view);
        if (currentPageIndex == 1) OfferTooltip();
    }

    protected override void OnResetAnimationComplete(IPageView view) => Narrate(view);

    protected override void HandleFlipPage(bool isSwipeLeft)
    {
        if (controlHelper.IsAutoFlipEnabled || currentPageView is not { IsOnLastTextBlock: false } view)
        {
            TurnOrFinish(isSwipeLeft);
            return;
        }

        if (ResumesForNextBlock) Resume();
        PlayNextTextBlock(view);
        UpdateCanDrag();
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
        if (isBetweenBlocks && controlHelper.IsAutoFlipEnabled && !IsPaused && currentPageView is { } view)
            PlayNextTextBlock(view);
    }

    void PlayNextTextBlock(IPageView view)
    {
        isBetweenBlocks = false;
        bookController.IsNarrationPlaying = true;
        view.PlayNextTextBlock();
    }

    void HandleTextBlockNarrationComplete(int blockIndex)
    {
        isBetweenBlocks = !controlHelper.IsAutoFlipEnabled
            && currentPageView is { IsOnLastTextBlock: false, AdvancesByItself: false };
        OnTextBlockNarrationCompleteRequested?.Invoke(currentPageIndex, blockIndex);

        // Here the story waits for the child's very first swipe.
        if (isBetweenBlocks && currentPageIndex == 0) OfferTooltip();
    }

    void OfferTooltip()
    {
        if (!controlHelper.IsAutoFlipEnabled && tooltipManager?.TryStartFlow(TooltipFlow) != true)
            DebugPivran.Log(() => $"[{GetType().Name}] Flow '{TooltipFlow}' isn't started.");
    }
}
