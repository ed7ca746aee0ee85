using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Manager.Story.Shared;

/// <summary>What all modes of a picture book share: the open page, pausing, resetting, replaying and turning.</summary>
public abstract class PageModeController : IBookModeController
{
    const float AutoFlipDelay = 2, FlipSeconds = 1;

    protected readonly PictureBookController bookController;
    protected readonly BookControlHelper controlHelper;
    protected IPageView? currentPageView;
    protected int currentPageIndex;

    /// <summary>The story is over: a page that is still in the air, or sliding in, lands in silence.</summary>
    bool isStopped;

    protected PageModeController(PictureBookController bookController)
    {
        this.bookController = bookController;
        controlHelper = new BookControlHelper(
            bookController, bookController.Book, () => HandleFlipPage(isSwipeLeft: false), AutoFlipDelay);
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
    }

    /// <summary>Holds the voice and the colouring of its words together.</summary>
    public virtual void Pause()
    {
        if (IsPaused) return;
        controlHelper.Pause();
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.PAUSE_SOUND) { IsPausing = true });
        currentPageView?.PauseNarration();
    }

    public virtual void Resume()
    {
        if (!IsPaused) return;
        ObserverManager.TriggerEvent(new StoryResumedEvent());
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.PAUSE_SOUND) { IsPausing = false });
        controlHelper.Resume();
        currentPageView?.ResumeNarration();
    }

    public async Task RequestReplay()
    {
        controlHelper.Stop();
        await bookController.ReplayStory();
        await TriggerPageAction(0);
    }

    /// <summary>Opening a page ends a pause.</summary>
    public Task TriggerPageAction(int pageIndex)
    {
        if (isStopped) return Task.CompletedTask;
        LeavePage();
        currentPageIndex = pageIndex;
        Resume();
        controlHelper.Reset();
        currentPageView = bookController.Book.FrontOf(pageIndex)?.Get<IPageView>();
        if (currentPageView is not null) EnterPage(currentPageView);
        return Task.CompletedTask;
    }

    public virtual void OnBeginPageDrag(PointerEvent pointer) { }

    public virtual void OnPageElementClicked(object element, Vector2 position) { }

    public virtual void OnPageNarrationComplete() { }

    public virtual void OnResetPageRequested()
    {
        if (currentPageView is null) return;
        StopPageAction();
        bookController.PerformPageReset(currentPageView, EndReset, this);
    }

    public void NotifyReadingCompleted() => OnReadingCompleted?.Invoke();

    public void OnAttemptToTurnPageWhileBlocked() => HandleFlipPage(bookController.IsSwipeLeft);

    public virtual float GetRecordingCompletionPercentage() => 0;

    public virtual StoryMode GetStoryMode() => StoryMode.Reading;

    public virtual object GetDataReport() => currentPageIndex;

    /// <summary>Stops whatever the open page does by itself.</summary>
    public virtual void StopPageAction() => controlHelper.Stop();

    /// <summary>Before another page is opened; <see cref="currentPageView"/> is still the old one.</summary>
    protected virtual void LeavePage() { }

    /// <summary>Runs a page that has just been opened.</summary>
    protected abstract void EnterPage(IPageView view);

    /// <summary>Runs the open page again after it has slid in anew.</summary>
    protected abstract void OnResetAnimationComplete(IPageView view);

    /// <summary>Goes one step on, to the next text block or the next page: for the auto-flip timer and a blocked swipe.</summary>
    /// <param name="isSwipeLeft">Towards the previous page. It still brings the next text block, but turns the page back.</param>
    protected abstract void HandleFlipPage(bool isSwipeLeft);

    /// <summary>Turns the page in the direction of the swipe. Past the last page the reading ends.</summary>
    protected void TurnOrFinish(bool isSwipeLeft)
    {
        if (isSwipeLeft) PageFlipper.FlipPage(bookController.Book, FlipSeconds, FlipMode.LeftToRight);
        else if (bookController.IsAtLastPage()) NotifyReadingCompleted();
        else PageFlipper.FlipPage(bookController.Book, FlipSeconds, FlipMode.RightToLeft);
    }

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

    /// <summary>The fresh page speaks, so a pause is over; it must not be turned under its first words.</summary>
    void EndReset(IPageView view)
    {
        if (isStopped) return;
        Resume();
        controlHelper.Stop();
        OnResetAnimationComplete(view);
    }
}
