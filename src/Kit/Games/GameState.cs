using PivranBase.Observer;

/// <summary>
/// A game's state written as one run from top to bottom. Leaving the state ends the run at its next wait; a run that fails
/// closes the game, which would otherwise stand still.
/// </summary>
/// <typeparam name="TDependency">The record of scene references that it needs.</typeparam>
public abstract class GameState<TDependency> : AsyncFSMState, IGivesUpOnFailure
{
    CancellationToken latestVisit = new(canceled: true);
    object? received;

    /// <exception cref="InvalidOperationException">The game's dependency makes no such record.</exception>
    protected TDependency Scene
    {
        get => field ?? throw new InvalidOperationException(
            $"{GetType().Name} has no {typeof(TDependency).Name}: the game's {nameof(Dependency)} must make one.");
        private set;
    }

    /// <summary>Gives the next two their texts, in a state whose log has both in the usual words.</summary>
    protected virtual StepName? LoggedAs => null;

    /// <summary>Logged when a run is cut short; without one it ends in silence.</summary>
    protected virtual string? LeftEarlyWarning => LoggedAs?.Canceled;

    /// <summary>What stands in the log before the message and stack of a run that failed.</summary>
    protected virtual string? FailureText => LoggedAs?.Failed;

    public sealed override void SetUp(object data) => Scene = (TDependency)data;

    public sealed override void OnEnter() => OnEnter(null);

    public sealed override void OnEnter(object? data)
    {
        base.OnEnter(data);
        latestVisit = StateCancellationToken;
        received = data;
        Run(Visit);
    }

    public void GiveUp()
    {
        if (latestVisit.IsCancellationRequested) return;
        OnExit();
        GameEnd.Abandon();
    }

    protected abstract Task Visit(CancellationToken visit);

    protected virtual void OnLeftEarly(OperationCanceledException reason)
    {
        if (LeftEarlyWarning is { } warning) DebugPivran.LogWarning(() => warning);
    }

    /// <summary>Reports to the manager, which may leave the state inside the call. A state that was left stays silent.</summary>
    protected void Raise<TChannel>(TChannel report) where TChannel : struct
    {
        if (!latestVisit.IsCancellationRequested) ObserverManager.TriggerEvent(report);
    }

    /// <summary>What the manager has handed over for this visit.</summary>
    /// <exception cref="ArgumentException">It is something else, or nothing where the type needs a value.</exception>
    private protected TData Received<TData>() => received switch
    {
        TData data => data,
        null when default(TData) is null => default!,
        _ => throw new ArgumentException(
            $"{GetType()} needs a {typeof(TData)}, but was visited with {received?.GetType().ToString() ?? "nothing"}."),
    };

    /// <summary>Starts one more run that ends with the visit, such as the answer to a tap.</summary>
    protected void Run(Func<CancellationToken, Task> steps) => Run(steps, OnLeftEarly, FailureText);

    /// <summary>Starts such a run under a name of its own in the log.</summary>
    protected void Run(Func<CancellationToken, Task> steps, StepName name) => Run(steps, name.Canceled, name.Failed);

    /// <summary>Starts such a run with log texts of its own.</summary>
    /// <param name="canceled">Null for steps that are cut short in silence.</param>
    protected void Run(Func<CancellationToken, Task> steps, string? canceled, string failed)
    {
        Run(steps, LogCanceled, failed);

        void LogCanceled(OperationCanceledException reason)
        {
            if (canceled is not null) DebugPivran.LogWarning(() => canceled);
        }
    }

    void Run(Func<CancellationToken, Task> steps, Action<OperationCanceledException> onLeftEarly, string? failed)
    {
        if (!latestVisit.IsCancellationRequested) RunToItsEnd(steps, latestVisit, onLeftEarly, failed).Forget();
    }

    async Task RunToItsEnd(
        Func<CancellationToken, Task> steps, CancellationToken visit, Action<OperationCanceledException> onLeftEarly,
        string? failed)
    {
        try
        {
            await steps(visit);
        }
        catch (OperationCanceledException reason)
        {
            onLeftEarly(reason);
        }
        catch (Exception failure) when (!visit.IsCancellationRequested)
        {
            if (failed is null) Log.Exception(failure);
            else StepLog.LogFailure(failed, failure);
            GiveUp();
        }
    }
}

/// <summary>A state that needs something from the manager at each visit, such as the turn's data.</summary>
/// <typeparam name="TData">With a question mark if there may be nothing; "object?" if there are several types.</typeparam>
public abstract class GameState<TDependency, TData> : GameState<TDependency>
{
    protected sealed override Task Visit(CancellationToken visit) => Visit(Received<TData>(), visit);

    protected abstract Task Visit(TData data, CancellationToken visit);
}
