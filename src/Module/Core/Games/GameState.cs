using PivranBase.Observer;

/// <summary>A game's state written as one run from top to bottom. Leaving the state ends the run at its next wait.</summary>
/// <typeparam name="TDependency">The record of scene references that it needs.</typeparam>
public abstract class GameState<TDependency> : AsyncFSMState
{
    protected TDependency Scene { get; private set; }

    /// <summary>Logged when a run is cut short; without one it ends in silence.</summary>
    protected virtual string? LeftEarlyWarning => null;

    public sealed override void SetUp(object data) => Scene = (TDependency)data;

    public sealed override void OnEnter() => OnEnter(null);

    public sealed override void OnEnter(object? data)
    {
        base.OnEnter(data);
        Run(visit => Visit(data, visit));
    }

    /// <summary>Subscribes the listener until the visit ends, by exit or by the game's destruction.</summary>
    protected static void ListenDuring<T>(CancellationToken visit, EventListener<T> listener) where T : struct
    {
        listener.ObserverStartListening();
        visit.Register(listener.ObserverStopListening);
    }

    protected abstract Task Visit(object? data, CancellationToken visit);

    protected virtual void OnLeftEarly(OperationCanceledException reason)
    {
        if (LeftEarlyWarning is { } warning) DebugPivran.LogWarning(() => warning);
    }

    /// <summary>Starts one more run that ends with the visit, such as the answer to a tap.</summary>
    protected void Run(Func<CancellationToken, Task> steps) => RunToItsEnd(steps).Forget();

    async Task RunToItsEnd(Func<CancellationToken, Task> steps)
    {
        try
        {
            await steps(StateCancellationToken);
        }
        catch (OperationCanceledException reason)
        {
            OnLeftEarly(reason);
        }
    }
}
