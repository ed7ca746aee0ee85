namespace Pivran.Manager.Story.Shared;

/// <summary>One animation of a page, which plays once when it is asked to.</summary>
public abstract class PageAnimationView : Component
{
    Routine? delay;

    public event Action? OnAnimationStarted;

    /// <summary>It has played to its end. A stop does not raise this.</summary>
    public event Action? OnAnimationComplete;

    /// <summary>With whether it plays now, after every start, end and stop.</summary>
    public event Action<bool>? PlayingChanged;

    public bool IsPlaying { get; private set; }

    /// <summary>It plays, or will as soon as its word has been said.</summary>
    public bool IsDue => IsPlaying || delay is { IsRunning: true };

    /// <summary>What a tap on it says, and where.</summary>
    public abstract PageElement? Element { get; }

    public int ZOrder => Element?.ZOrder ?? 0;

    /// <summary>False for damaged content, which never starts, so that nobody waits for its end.</summary>
    protected abstract bool CanPlay { get; }

    public void PlayAnimation()
    {
        if (IsPlaying || !CanPlay) return;
        SetPlaying(true);
        OnAnimationStarted?.Invoke();
        Begin();
    }

    /// <summary>Asking again during the wait starts the wait anew.</summary>
    public void PlayAnimationWithDelay(float seconds)
    {
        if (IsPlaying) return;
        StopAllRoutines();
        delay = StartRoutine(PlayAfter(seconds));
    }

    public void StopAnimation()
    {
        StopAllRoutines();
        Halt();
        if (IsPlaying) SetPlaying(false);
    }

    /// <summary>Whether it moves and is drawn at all: not on a page that has been left.</summary>
    public abstract void SetShown(bool isShown);

    /// <summary>Holds its movement as it is.</summary>
    public abstract void SetPaused(bool isPaused);

    protected abstract void Begin();

    protected abstract void Halt();

    protected void HandleAnimationCompleted()
    {
        SetPlaying(false);
        OnAnimationComplete?.Invoke();
    }

    void SetPlaying(bool isPlaying)
    {
        IsPlaying = isPlaying;
        PlayingChanged?.Invoke(isPlaying);
    }

    IEnumerator<Yield> PlayAfter(float seconds)
    {
        yield return Yield.Seconds(seconds);
        PlayAnimation();
    }
}
