using PivranBase.Observer;

/// <summary>A game's state written as one run from top to bottom. Leaving the state ends the run without a word.</summary>
/// <typeparam name="TDependency">The record of scene references that it needs.</typeparam>
public abstract class GameState<TDependency> : AsyncFSMState
{
    protected TDependency Scene { get; private set; }

    public sealed override void SetUp(object data) => Scene = (TDependency)data;

    public sealed override void OnEnter() => OnEnter(null);

    public sealed override void OnEnter(object? data)
    {
        base.OnEnter(data);
        Visit(data, StateCancellationToken).Forget();
    }

    /// <summary>Subscribes the listener until the visit ends, by exit or by the game's destruction.</summary>
    protected static void ListenDuring<T>(CancellationToken visit, EventListener<T> listener) where T : struct
    {
        listener.ObserverStartListening();
        visit.Register(listener.ObserverStopListening);
    }

    protected abstract Task Visit(object? data, CancellationToken visit);
}
