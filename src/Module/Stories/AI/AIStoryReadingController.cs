using Pivran.Manager.Story.Shared;
using PivranBase.Observer;

namespace Pivran.Manager.Story.AIStory;

/// <summary>The only reading mode of AI stories. A page runs itself; the mode opens, pauses, resets and turns it.</summary>
public sealed class AIStoryReadingController(AIStoryBookController bookController)
    : BookModeController<AIStoryBookController>(bookController)
{
    protected override bool HasTour => true;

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
    }

    /// <summary>A page without an activity has been narrated.</summary>
    public void HandleActivityComplete()
    {
        controlHelper.HandleActivityComplete();
        if (currentPageIndex == 0) OfferTour();
    }

    public void HandleActivityCompleteWithOneTimeFlip() => controlHelper.HandleActivityCompleteWithOneTimeFlip();

    public override void OnResetPageRequested()
    {
        if (bookController.GetCurrentPage() is not StoryPage page || page.ActiveOverlay is { IsActivityActive: true }) return;
        controlHelper.Stop();
        page.Rewind();
        bookController.PerformPageReset(_ => TriggerPageAction(bookController.CurrentPaper).Forget());
    }

    public override void OnPageElementClicked(object element, Vector2 position) =>
        (bookController.GetCurrentPage() as StoryPage)?.HandleElementClick((PageElement)element, position);

    public override void OnPageNarrationComplete() => (bookController.GetCurrentPage() as StoryPage)?.CompleteNarration();

    protected override bool BringNextTextBlock()
    {
        if (controlHelper.IsAutoFlipEnabled || bookController.GetCurrentPage() is not StoryPage { IsOnLastTextBlock: false } page)
            return false;

        Resume();
        page.PlayNextTextBlock();
        return true;
    }
}
