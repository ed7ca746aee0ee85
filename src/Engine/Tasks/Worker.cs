using System.Runtime.ExceptionServices;

namespace Pivran.Engine;

/// <summary>Runs work on another thread. The task ends on the main thread, also when the work fails.</summary>
public static class Worker
{
    public static async Task<T> Run<T>(Func<T> work, CancellationToken cancel = default)
    {
        using var pending = PendingWork.Begin();

        // Never inside the call, however quick the work is: callers must see the same order in every run.
        var result = await Task.Run(work, cancel)
            .ConfigureAwait(ConfigureAwaitOptions.ContinueOnCapturedContext | ConfigureAwaitOptions.ForceYielding);
        cancel.ThrowIfCancellationRequested();
        return result;
    }

    public static Task Run(Action work, CancellationToken cancel = default) => Run(() =>
    {
        work();
        return true;
    }, cancel);

    /// <summary>Works on all cores, keeps the order, and lets the first failure through as it is.</summary>
    public static TResult[] InParallel<T, TResult>(this IEnumerable<T> items, Func<T, TResult> work)
    {
        try
        {
            return [.. items.AsParallel().AsOrdered().Select(work)];
        }
        catch (AggregateException failures)
        {
            ExceptionDispatchInfo.Throw(failures.InnerExceptions[0]);
            throw;
        }
    }
}
