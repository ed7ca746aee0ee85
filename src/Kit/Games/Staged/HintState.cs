using PivranBase.Observer;

/// <summary>A guiding state: it shows a hint to its end, or until the child touches something, and hands that touch on.</summary>
/// <typeparam name="TTouch">The channel on which the game's buttons or pieces report.</typeparam>
public abstract class HintState<TDependency, TTouch> : GameState<TDependency>, EventListener<TTouch> where TTouch : struct
{
    public virtual void OnMMEvent(TTouch eventType) => Finish(eventType);

    protected sealed override async Task Visit(CancellationToken visit)
    {
        ListenDuring(visit, this);
        await ShowHint(visit);
        Finish(touch: null);
    }

    protected abstract Task ShowHint(CancellationToken visit);

    /// <summary>Reports the end of the hint. The manager enters the play state with the touch, which judges it at once.</summary>
    protected abstract void Finish(TTouch? touch);
}

/// <summary>A hint that needs something from the manager, such as what to point at.</summary>
public abstract class HintState<TDependency, TTouch, TData> : HintState<TDependency, TTouch> where TTouch : struct
{
    protected sealed override Task ShowHint(CancellationToken visit) => ShowHint(Received<TData>(), visit);

    protected abstract Task ShowHint(TData data, CancellationToken visit);
}
