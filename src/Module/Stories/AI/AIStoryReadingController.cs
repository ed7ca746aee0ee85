using Pivran.Manager.Story.Shared;
using Pivran.Support;
using PivranBase.Observer;

namespace Pivran.Manager.Story.AIStory;

/// <summary>The only reading mode of AI stories. A page runs itself; the mode opens, pauses, resets and turns it.</summary>
public sealed class AIStoryReadingController(AIStoryBookController bookController)
    : BookModeController<AIStoryBookController>(bookController)
{
    const string TooltipFlow = TooltipIds.StoryControlTooltip;

    readonly ITooltipManager? tooltipManager = SupportSystem.Find<ITooltipManager>(SupportSystem.ServiceIDs.TooltipManager);

    public override void Stop()
    {
        base.Stop();
        tooltipManager?.StopFlow(TooltipFlow);
    }

    public void SetAutoFlip(bool isEnabled) => controlHelper.SetAutoFlip(isEnabled);

    public override void Pause()
    {
        if (IsPaused) return;
        controlHelper.Pause();
        PauseSounds(true);
        bookController.PauseCurrentPage();
    }

    public override void Resume()
    {
        if (!IsPaused || IsStopped) return;
        ObserverManager.TriggerEvent(new StoryResumedEvent());
        PauseSounds(false);
        controlHelper.Resume();
        bookController.ResumeCurrentPage();
    }

    public override async Task RequestReplay()
    {
        var previous = bookController.GetCurrentPage();
        controlHelper.Stop();
        previous?.OnPageWillDisappear();
        await bookController.ReplayStory();
        bookController.HandleZurVisibility(previous, bookController.GetCurrentPage());
        await TriggerPageAction(0);
    }

    /// <summary>Opening a page ends a pause.</summary>
    public override async Task TriggerPageAction(int pageIndex)
    {
        if (IsStopped) return;
        currentPageIndex = pageIndex;
        Resume();
        controlHelper.Reset();
        if (pageIndex < 0 || pageIndex >= bookController.Book.TotalPageCount) return;

        var page = await bookController.GetOrBindPage(pageIndex);
        page?.OnPageDidAppear();
        bookController.CanDrag = page is not StoryPage { IsOnLastTextBlock: false };
        if (pageIndex == 1) OfferTooltip();
    }

    /// <summary>A page without an activity has been narrated.</summary>
    public void HandleActivityComplete()
    {
        controlHelper.HandleActivityComplete();
        if (currentPageIndex == 0) OfferTooltip();
    }

    public void HandleActivityCompleteWithOneTimeFlip() => controlHelper.HandleActivityCompleteWithOneTimeFlip();

    public override void OnResetPageRequested()
    {
        if (bookController.GetCurrentPage() is not StoryPage page || page.ActiveOverlay is { IsActivityActive: true }) return;
        controlHelper.Stop();
        page.Rewind();
        bookController.PerformPageReset(_ => TriggerPageAction(bookController.CurrentPaper).Forget());
    }

    /// <summary>Any drag calls off a turn that was about to come by itself.</summary>
    public override void OnBeginPageDrag(PointerEvent pointer) => controlHelper.Stop();

    public override void OnPageElementClicked(object element, Vector2 position) =>
        (bookController.GetCurrentPage() as StoryPage)?.HandleElementClick((PageElement)element, position);

    public override void OnPageNarrationComplete() => (bookController.GetCurrentPage() as StoryPage)?.CompleteNarration();

    /// <summary>Without auto-flip, a swipe in either direction brings the next text block while the page has one.</summary>
    protected override void HandleFlipPage(bool isSwipeLeft)
    {
        if (controlHelper.IsAutoFlipEnabled || bookController.GetCurrentPage() is not StoryPage { IsOnLastTextBlock: false } page)
        {
            TurnOrFinish(isSwipeLeft);
            return;
        }

        Resume();
        page.PlayNextTextBlock();
    }

    void OfferTooltip()
    {
        if (!controlHelper.IsAutoFlipEnabled && tooltipManager?.TryStartFlow(TooltipFlow) == false)
            DebugPivran.Log(() => $"[AIStoryReadingController] Flow '{TooltipFlow}' isn't started.");
    }
}
