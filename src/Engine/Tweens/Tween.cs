namespace Pivran.Engine;

public enum LoopMode { Restart, ThereAndBack, AddOn }

/// <summary>What a cancellation does to an awaited tween.</summary>
public enum OnCancel { KillAndThrow, KillAndReturn, KeepAndThrow }

/// <summary>
/// A change over time. It starts when made, counts from the next frame and reads its start value then.
/// Killing completes nothing; a tween whose target is destroyed ends silently.
/// </summary>
public abstract class Tween
{
    /// <summary>A number of loops that never ends.</summary>
    public const int Forever = -1;

    readonly long madeInFrame = Clock.Frame;
    Action? started, updated, looped, completed, ended;
    (SceneObject Object, int TimesHidden)? link;
    LoopMode loopMode;
    int loops = 1, turnsDone;
    double elapsed;
    bool unscaled, paused, begun, finished;

    private protected Tween(object? target, float duration)
    {
        Target = target;
        Duration = Math.Max(duration, 0);
        Tweens.Add(this);
    }

    /// <summary>What changes: an object's placement, or one image, text, group or skeleton.</summary>
    public object? Target { get; private set; }

    public object? Id { get; private set; }

    /// <summary>Of one loop.</summary>
    public float Duration { get; private protected set; }

    /// <summary>Neither completed nor killed.</summary>
    public bool IsActive { get; private set; } = true;

    public bool IsPlaying => IsActive && !paused;

    /// <summary>Of all loops together; of the present one where they are endless.</summary>
    public float ElapsedShare => Duration == 0 ? (finished ? 1 : 0) : (float)(loops == Forever
        ? Math.Max(elapsed - Delay, 0) % Duration / Duration
        : Math.Clamp((elapsed - Delay) / Length, 0, 1));

    internal float Delay { get; private set; }
    internal double Length => loops == Forever ? double.PositiveInfinity : (double)Duration * loops;
    internal virtual bool IsOrphaned => Target is EngineObject { IsDestroyed: true };
    private protected Ease Ease { get; set; }
    SceneObject? TargetObject => Target as SceneObject ?? (Target as Component)?.Owner;

    /// <summary>May be changed while the tween runs.</summary>
    public Tween Eased(Ease ease) => With(Ease = ease);

    public Tween Delayed(float seconds)
    {
        if (seconds > 0) Postpone();
        return With(Delay = Math.Max(seconds, 0));
    }

    public Tween Looped(int times, LoopMode mode = LoopMode.Restart) =>
        With((loops, loopMode) = (times < 0 ? Forever : Math.Max(times, 1), mode));

    /// <summary>Runs on while the time scale is 0.</summary>
    public Tween Unscaled() => With(unscaled = true);

    public Tween WithId(object id) => With(Id = id);

    /// <summary>Gives a sequence or a free number a target, to end with and to be killed by.</summary>
    public Tween For(object target) => With(Target = target);

    /// <summary>Tweens go on while their object is hidden, unless linked to it so.</summary>
    public Tween KilledOnDisable(SceneObject thing) => With(link = (thing, thing.TimesHidden));

    public Tween OnStart(Action? call) => With(started += call);

    /// <summary>After each written value.</summary>
    public Tween OnUpdate(Action? call) => With(updated += call);

    /// <summary>At the end of every loop.</summary>
    public Tween OnLoop(Action? call) => With(looped += call);

    public Tween OnComplete(Action? call) => With(completed += call);

    /// <summary>When completed or killed.</summary>
    public Tween OnEnd(Action? call) => With(ended += call);

    public void Pause() => paused = true;

    public void Resume() => paused = false;

    /// <summary>Stops where it is. No completion runs, but an await ends.</summary>
    public virtual void Kill()
    {
        if (!IsActive) return;
        IsActive = false;
        foreach (var call in Delegate.EnumerateInvocationList(ended)) Log.Guard(call);
    }

    /// <summary>Sets the end values, runs the completion and ends. An endless tween is only killed.</summary>
    public void Complete()
    {
        if (loops != Forever && !IsOrphaned) GoTo(double.MaxValue);
        Kill();
    }

    /// <summary>Ends on completion or kill. The token acts inside the cancelling call.</summary>
    public async Task Await(CancellationToken cancel = default, OnCancel then = OnCancel.KillAndThrow)
    {
        var outcome = new TaskCompletionSource();
        if (IsActive) OnEnd(() => outcome.TrySetResult());
        else outcome.SetResult();

        using (cancel.Register(() =>
        {
            if (then != OnCancel.KeepAndThrow) Kill();
            outcome.TrySetResult();
        }))
        {
            await outcome.Task;
        }

        if (then != OnCancel.KillAndReturn) cancel.ThrowIfCancellationRequested();
    }

    internal virtual bool ChangesAnythingUnder(SceneObject root) =>
        TargetObject?.IsWithin(root) == true;

    internal void Step()
    {
        if (IsOrphaned || (link is var (thing, timesHidden) && (thing.IsDestroyed || thing.TimesHidden != timesHidden))) Kill();
        if (!IsPlaying || Clock.Frame == madeInFrame) return;
        elapsed += unscaled ? Clock.UnscaledDelta : TargetObject is { } target ? Clock.DeltaFor(target) : Clock.Delta;
        GoTo(elapsed - Delay);
        if (finished) Kill();
    }

    /// <summary>Moves on to a time since the delay's end, with all callbacks on the way.</summary>
    internal void GoTo(double time)
    {
        if (!IsActive || finished || time < -Clock.Tolerance) return;
        if (!begun)
        {
            begun = true;
            Log.Guard(started);
            Begin();
        }

        var over = time >= Length - Clock.Tolerance;
        var turns = over ? loops : Duration > 0 ? (int)((time + Clock.Tolerance) / Duration) : 0;
        while (turnsDone < turns && IsActive && !finished)
        {
            ShowTurn(turnsDone++, 1);
            var last = turnsDone == loops;
            if (last) finished = true;
            if (last && IsActive) Log.Guard(updated);
            if (IsActive) Log.Guard(looped);
            if (last && IsActive) Log.Guard(completed);
            if (!last && IsActive && loopMode != LoopMode.ThereAndBack) Rewind();
        }

        if (!IsActive || finished) return;
        ShowTurn(turns, Duration > 0 ? (float)(time / Duration - turns) : 1);
        if (IsActive) Log.Guard(updated);
    }

    /// <summary>Moves back, as part of a sequence that repeats. No callbacks run.</summary>
    internal void GoBackTo(double time)
    {
        if (!begun || time >= Length) return;
        finished = false;
        turnsDone = time > 0 ? (int)(time / Duration) : 0;
        if (time < 0) ShowStart();
        else ShowTurn(turnsDone, time > 0 ? (float)(time / Duration - turnsDone) : 0);
    }

    /// <summary>The tween will not begin at once after all: undoes what one without duration has written already.</summary>
    internal virtual void Postpone() { }

    /// <summary>A sequence needs the duration now, also where that depends on the start value.</summary>
    internal virtual void FixDuration() { }

    /// <summary>Reads the start values.</summary>
    private protected virtual void Begin() { }

    /// <summary>Gets ready for another loop from the start.</summary>
    private protected virtual void Rewind() { }

    /// <summary>Looks as before the first loop, which is to come again.</summary>
    private protected virtual void ShowStart() => ShowTurn(0, 0);

    /// <summary>Writes the value for a share of the way, after that many whole ways have been added on.</summary>
    private protected abstract void Show(float share, int addedWays);

    void ShowTurn(int turn, float share)
    {
        if (loopMode == LoopMode.ThereAndBack && turn % 2 == 1) share = 1 - share;
        Show(Ease.At(share), loopMode == LoopMode.AddOn ? turn : 0);
    }

    Tween With<T>(T _) => this;
}
