using Pivran.Support.NativeBridge;

namespace Pivran.Manager.Story.Shared;

/// <summary>The pause state of a reading mode, and the timer that turns a finished page by itself.</summary>
/// <param name="runner">Runs the timer.</param>
/// <param name="autoFlipDelay">In seconds of game time. Every new start of the timer waits for all of it.</param>
/// <param name="isActing">Whether something on the page still moves, which the child has tapped.</param>
public sealed class BookControlHelper(
    Component runner, CurlBook book, Action onFlip, float autoFlipDelay, Func<bool> isActing)
{
    bool isActivityComplete;
    bool isOneTimeFlipActive;
    Routine? timer;

    public bool IsPaused { get; private set; }
    public bool IsAutoFlipEnabled { get; private set; }

    /// <summary>The page is finished, and only the child can turn it.</summary>
    public bool IsWaitingForSwipe => isActivityComplete && !IsPaused && !MayFlip;

    bool MayFlip => (IsAutoFlipEnabled || isOneTimeFlipActive) && !IsPaused;

    public void Pause()
    {
        IsPaused = true;
        Stop();
    }

    public void Resume()
    {
        if (!IsPaused) return;
        IsPaused = false;
        StartTimer();
    }

    /// <summary>Stops the timer and changes nothing else.</summary>
    public void Stop()
    {
        timer?.Stop();
        timer = null;
    }

    /// <summary>The child has touched the page. If it has been turned meanwhile, nothing happens.</summary>
    public void WaitAnew() => StartTimer();

    public void SetAutoFlip(bool isEnabled)
    {
        IsAutoFlipEnabled = isEnabled;
        if (isEnabled) StartTimer();
        else Stop();
    }

    /// <summary>The page's narration or activity is done.</summary>
    public void HandleActivityComplete()
    {
        isActivityComplete = true;
        StartTimer();
    }

    /// <summary>The page turns once even if auto-flip is off.</summary>
    public void HandleActivityCompleteWithOneTimeFlip()
    {
        isOneTimeFlipActive = true;
        HandleActivityComplete();
    }

    /// <summary>A new page begins.</summary>
    public void Reset()
    {
        isActivityComplete = false;
        isOneTimeFlipActive = false;
        Stop();
    }

    void StartTimer()
    {
        if (!isActivityComplete || !MayFlip) return;
        Stop();
        timer = runner.StartRoutine(FlipAfterDelay());
    }

    IEnumerator<Yield> FlipAfterDelay()
    {
        var page = book.CurrentPaper;
        do yield return Yield.Seconds(autoFlipDelay);
        while (isActing());

        // A page is never taken out of the child's hand or turned unseen, and one that the child has turned is not turned again.
        while (book.IsTurning || AppVisibilityState.IsHidden) yield return Yield.Frame;
        if (!MayFlip || book.CurrentPaper != page) yield break;
        isOneTimeFlipActive = false;
        onFlip();
    }
}
