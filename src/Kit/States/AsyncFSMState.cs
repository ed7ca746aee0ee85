using PivranBase.Observer;

/// <summary>A state whose asynchronous work ends when it is left: every visit has a cancellation token of its own.</summary>
public abstract class AsyncFSMState : FSMState, IDisposable
{
    CancellationTokenSource? cancellationTokenSource;
    bool isDisposed;

    /// <summary>The token of this visit. Read it once, before the first wait: after the exit it is the next visit's.</summary>
    protected CancellationToken StateCancellationToken => LiveSource().Token;

    /// <summary>A state that needs no dependency record leaves this as it is.</summary>
    public override void SetUp(object data) { }

    public override void OnEnter() => LiveSource();

    public override void OnEnter(object? data) => LiveSource();

    public override void OnExit() => CancelAndDisposeTokenSource();

    public override void OnDestroy() => Dispose(true);

    public void Dispose() => Dispose(true);

    /// <summary>Subscribes the listener until the visit ends, by exit or by the machine's destruction.</summary>
    protected static void ListenDuring<T>(CancellationToken visit, EventListener<T> listener) where T : struct
    {
        listener.ObserverStartListening();
        visit.Register(listener.ObserverStopListening);
    }

    protected virtual void Dispose(bool disposing)
    {
        if (isDisposed) return;
        if (disposing) CancelAndDisposeTokenSource();
        isDisposed = true;
    }

    /// <summary>Runs a step with the visit's token. Leaving the state ends it quietly; any other failure is passed on.</summary>
    protected async Task RunAsyncTask(Func<CancellationToken, Task> asyncAction)
    {
        var visit = StateCancellationToken;
        try
        {
            await asyncAction(visit);
        }
        catch (OperationCanceledException ended) when (ended.CancellationToken == visit)
        {
            DebugPivran.Log(() => $"{GetType().Name}: Async task canceled by state token.");
        }
    }

    /// <summary>The same with a result, which is the default when the state was left.</summary>
    protected async Task<T?> RunAsyncTask<T>(Func<CancellationToken, Task<T>> asyncFunction)
    {
        var visit = StateCancellationToken;
        try
        {
            return await asyncFunction(visit);
        }
        catch (OperationCanceledException ended) when (ended.CancellationToken == visit)
        {
            DebugPivran.LogWarning(() => $"{GetType().Name}: Async task<T> canceled by state token. Returning default.");
            return default;
        }
    }

    CancellationTokenSource LiveSource() => cancellationTokenSource ??= new CancellationTokenSource();

    void CancelAndDisposeTokenSource()
    {
        // Let go first: a step that begins while this visit is being cancelled belongs to the next one, which will end it.
        using var source = cancellationTokenSource;
        cancellationTokenSource = null;
        source?.Cancel();
    }
}
