using Pivran.Support;
using Pivran.User;
using PivranBase.Observer;

namespace Pivran.Course;

/// <summary>
/// A state of the app, once it has booted. The host may take the child elsewhere at any moment, so all that a visit loads or
/// waits for takes its token. Whatever fails during a visit is logged and ends in <see cref="GiveUp(OpenFailure)"/>, so no
/// child is left on an empty screen.
/// </summary>
public abstract class AppState : AsyncFSMState, IGivesUpOnFailure
{
    CancellationToken latestVisit = new(canceled: true);
    int visitorId;

    /// <summary>The name under which the machine keeps this state.</summary>
    public StateName Name { get; set; }

    /// <summary>What stands in the log before the message and stack of a failure.</summary>
    protected virtual string? FailureText => null;

    protected TaggedLog log => field ??= new($"[{GetType().Name}]");

    /// <summary>The host names the next child before it takes this one away.</summary>
    protected bool IsSameChild => UserData.ProfileID == visitorId;

    protected bool IsVisited => !latestVisit.IsCancellationRequested;

    public sealed override void OnEnter(object? data)
    {
        base.OnEnter(data);
        visitorId = UserData.ProfileID;
        latestVisit = StateCancellationToken;
        Run(visit => Open(data, visit));
    }

    /// <summary>Whether that visit will have to load its screen first. The last picture stays meanwhile.</summary>
    public virtual bool HasToLoad(object? data) => false;

    /// <summary>A state that fails to clear up must not keep the next one out.</summary>
    public sealed override void OnExit()
    {
        base.OnExit();
        Log.Guard(Leave);
    }

    /// <summary>A listener of this state has failed.</summary>
    void IGivesUpOnFailure.GiveUp()
    {
        if (IsVisited)
            GiveUp(OpenFailure.Other);
    }

    /// <summary>Ends when the child can begin, or later.</summary>
    protected abstract Task Visit(object? data, CancellationToken visit);

    protected virtual void OnOpened() { }

    /// <summary>Runs on exit, after the visit's token has been cancelled.</summary>
    protected virtual void Leave() { }

    /// <summary>Tells the child that something did not open, and leaves a way on.</summary>
    protected abstract void GiveUp(OpenFailure reason);

    /// <summary>What the child is told about a failure.</summary>
    protected virtual OpenFailure ReasonOf(Exception failure) => (failure as OpenFailedException)?.Reason ?? OpenFailure.Other;

    /// <summary>Starts one more run that ends with the visit, such as the answer to a tap.</summary>
    protected void Run(Func<CancellationToken, Task> steps)
    {
        if (IsVisited)
            RunToItsEnd(steps, latestVisit).Forget();
    }

    /// <exception cref="ArgumentException">The visit was given something else, so there is nothing to show.</exception>
    protected T Expect<T>(object? data) => data is T entry
        ? entry
        : throw new ArgumentException($"{Name} was entered with {data ?? "nothing"} in place of a {typeof(T).Name}.");

    async Task Open(object? data, CancellationToken visit)
    {
        try
        {
            await Visit(data, visit);
            visit.ThrowIfCancellationRequested();
            OnOpened();
        }
        finally
        {
            if (!visit.IsCancellationRequested)
                LastPicture.Release();
        }
    }

    async Task RunToItsEnd(Func<CancellationToken, Task> steps, CancellationToken visit)
    {
        try
        {
            await steps(visit);
        }
        catch (OperationCanceledException) when (visit.IsCancellationRequested)
        {
            DebugPivran.Log(() => $"{GetType().Name}: Async task canceled by state token.");
        }
        catch (Exception failure)
        {
            if (FailureText is { } text)
                StepLog.LogFailure(text, failure);
            else
                Log.Exception(failure);
            if (!visit.IsCancellationRequested)
                GiveUp(ReasonOf(failure));
        }
    }
}
