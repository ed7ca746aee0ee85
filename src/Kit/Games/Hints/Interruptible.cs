/// <summary>Steps inside a state that a touch cuts short, such as a hint. One run at a time.</summary>
public sealed class Interruptible
{
    CancellationTokenSource? running;

    public bool IsRunning => running is { IsCancellationRequested: false };

    /// <summary>Does nothing while a run is under way. Being stopped ends it quietly; the token cancels as usual.</summary>
    public async Task Run(Func<CancellationToken, Task> steps, CancellationToken cancel)
    {
        if (IsRunning) return;
        using var own = running = CancellationTokenSource.CreateLinkedTokenSource(cancel);
        try
        {
            await steps(own.Token);
        }
        catch (OperationCanceledException) when (!cancel.IsCancellationRequested)
        {
            // It was stopped.
        }
        finally
        {
            if (running == own) running = null;
        }
    }

    public void Stop() => running?.Cancel();
}
