using Pivran.Manager.Story.Shared;
using PivranBase.Observer;

namespace Pivran.Manager.Story.VideoStory;

/// <summary>What both modes of a video story share: a page plays its slice when it is opened, and after a reset.</summary>
public abstract class VideoModeController(VideoStoryBookController bookController)
    : BookModeController<VideoStoryBookController>(bookController)
{
    protected VideoPageView? currentPageView;

    public override void Stop()
    {
        base.Stop();
        bookController.StopPlayback();
    }

    public override void Pause()
    {
        controlHelper.Pause();
        bookController.PauseCurrentPage();
    }

    public override void Resume()
    {
        if (!IsPaused) return;
        ObserverManager.TriggerEvent(new StoryResumedEvent());
        controlHelper.Resume();
        bookController.ResumeCurrentPage();
    }

    public override Task TriggerPageAction(int pageIndex)
    {
        currentPageIndex = pageIndex;
        bookController.PreparePreviewForPaper(pageIndex - 1);
        bookController.PreparePreviewForPaper(pageIndex + 1);
        if (bookController.ViewOf(pageIndex) is { } view) PlayPage(view);
        return Task.CompletedTask;
    }

    public override void OnResetPageRequested()
    {
        if (currentPageView is null) return;
        controlHelper.Reset();
        bookController.PerformPageReset(currentPageView, PlayPage);
    }

    protected override void HandleFlipPage(bool isSwipeLeft)
    {
        base.HandleFlipPage(isSwipeLeft);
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
        if (IsStopped) return;
        currentPageView = view;
        controlHelper.Reset();
        Resume();
        view.PlaySlice(OnPageSliceComplete);
        EnterPage(view);
    }
}
