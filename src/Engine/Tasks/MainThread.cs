using System.Collections.Concurrent;

namespace Pivran.Engine;

/// <summary>The thread of the frame loop. Whatever is awaited on it resumes on it.</summary>
public static class MainThread
{
    static volatile Context context = new();

    public static bool IsCurrent => Environment.CurrentManagedThreadId == context.ThreadId;

    /// <summary>Runs the call at the beginning of the next frame, or already before it. Safe from any thread.</summary>
    public static void Post(Action call) => context.Post(static call => ((Action)call!)(), call);

    /// <summary>Sleeps until something is posted, so that a loop with nothing else to do need not spin.</summary>
    /// <returns>False if nothing was posted in that time.</returns>
    public static bool WaitForPost(TimeSpan atMost) => context.Posted.Wait(atMost);

    /// <summary>Each run has its own queue: whoever still awaits a worker of an earlier one is never resumed.</summary>
    internal static void Claim() => SynchronizationContext.SetSynchronizationContext(context = new Context());

    internal static void RunPosted()
    {
        context.Posted.Reset();
        for (var left = context.Calls.Count; left > 0 && context.Calls.TryDequeue(out var posted); left--)
        {
            try
            {
                posted.Call(posted.State);
            }
            catch (OperationCanceledException)
            {
                // An async event handler whose token ended it.
            }
            catch (Exception failure)
            {
                Log.Exception(failure);
            }
        }
    }

    sealed class Context : SynchronizationContext
    {
        public int ThreadId { get; } = Environment.CurrentManagedThreadId;
        public ConcurrentQueue<(SendOrPostCallback Call, object? State)> Calls { get; } = new();
        public ManualResetEventSlim Posted { get; } = new();

        public override void Post(SendOrPostCallback call, object? state)
        {
            Calls.Enqueue((call, state));
            Posted.Set();
        }
    }
}
