using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Manager.Story.Shared;

/// <summary>What all modes of a picture book share: the open page, pausing and resetting.</summary>
public abstract class PageModeController(PictureBookController bookController)
    : BookModeController<PictureBookController>(bookController)
{
    protected IPageView? currentPageView;

    /// <summary>Holds the voice and the colouring of its words together.</summary>
    public override void Pause()
    {
        if (IsPaused) return;
        controlHelper.Pause();
        PauseSounds(true);
        currentPageView?.PauseNarration();
    }

    public override void Resume()
    {
        if (!IsPaused) return;
        ObserverManager.TriggerEvent(new StoryResumedEvent());
        PauseSounds(false);
        controlHelper.Resume();
        currentPageView?.ResumeNarration();
    }

    /// <summary>Opening a page ends a pause.</summary>
    public override Task TriggerPageAction(int pageIndex)
    {
        if (IsStopped) return Task.CompletedTask;
        LeavePage();
        currentPageIndex = pageIndex;
        Resume();
        controlHelper.Reset();
        currentPageView = bookController.Book.FrontOf(pageIndex)?.Get<IPageView>();
        if (currentPageView is not null) EnterPage(currentPageView);
        return Task.CompletedTask;
    }

    public override void OnResetPageRequested()
    {
        if (currentPageView is null) return;
        StopPageAction();
        bookController.PerformPageReset(currentPageView, EndReset, this);
    }

    /// <summary>Stops whatever the open page does by itself.</summary>
    public virtual void StopPageAction() => controlHelper.Stop();

    /// <summary>Before another page is opened; <see cref="currentPageView"/> is still the old one.</summary>
    protected virtual void LeavePage() { }

    /// <summary>Runs a page that has just been opened.</summary>
    protected abstract void EnterPage(IPageView view);

    /// <summary>Runs the open page again after it has slid in anew.</summary>
    protected abstract void OnResetAnimationComplete(IPageView view);

    /// <summary>A page may be dragged only once its last text block shows.</summary>
    protected void UpdateCanDrag() => bookController.CanDrag = currentPageView?.IsOnLastTextBlock ?? true;

    /// <summary>Says the name of a tapped thing, shows it in a bubble and lets it hop in the text.</summary>
    protected void SayWordOf(object element, Vector2 position)
    {
        if (element is not IPageElement { WordData: { } word }) return;
        PlayAudioHelper.PlayAudio(word.MainAudio);
        bookController.DisplayFloatingText(word.Text, position);
        currentPageView?.AnimateWordInText(word);
    }

    /// <summary>The fresh page speaks, so a pause is over; it must not be turned before it has been read again.</summary>
    void EndReset(IPageView view)
    {
        if (IsStopped) return;
        Resume();
        controlHelper.Reset();
        OnResetAnimationComplete(view);
    }
}
