namespace Pivran.Engine;

/// <summary>Waits for tasks. They end in the frame loop, and notice a cancellation at their next test.</summary>
public static class Wait
{
    static readonly List<Waiter> waiters = [];

    static Wait() => Runtime.OnReset(waiters.Clear);

    /// <summary>The waits under way, for the tests that look for what a game has left behind.</summary>
    internal static IEnumerable<(Task Task, bool HasToken)> Pending =>
        waiters.Where(waiter => !waiter.Task.IsCompleted).Select(waiter => (waiter.Task, waiter.HasToken));

    /// <summary>In scaled time, cut to whole milliseconds. A wait of 0 lasts until the next frame.</summary>
    public static Task Seconds(float seconds, CancellationToken cancel = default) => Milliseconds((int)(seconds * 1000), cancel);

    public static Task Milliseconds(int milliseconds, CancellationToken cancel = default) =>
        For(Yield.Seconds(milliseconds / 1000.0), cancel);

    public static Task UnscaledSeconds(float seconds, CancellationToken cancel = default) =>
        For(Yield.UnscaledSeconds(seconds), cancel);

    public static Task RealSeconds(float seconds, CancellationToken cancel = default) => For(Yield.RealSeconds(seconds), cancel);

    public static Task Frame(CancellationToken cancel = default) => For(Yield.Frame, cancel);

    public static Task EndOfFrame(CancellationToken cancel = default) => For(Yield.EndOfFrame, cancel);

    /// <summary>Tests once in every frame, never inside the call.</summary>
    public static Task Until(Func<bool> condition, CancellationToken cancel = default) => For(Yield.Until(condition), cancel);

    public static Task While(Func<bool> condition, CancellationToken cancel = default) => Until(() => !condition(), cancel);

    internal static void ResumeAll(Moment now)
    {
        for (int i = 0, count = waiters.Count; i < count; i++) waiters[i].Test(now);
        waiters.RemoveAll(static waiter => waiter.Task.IsCompleted);
    }

    static Task For(Yield awaited, CancellationToken cancel)
    {
        if (cancel.IsCancellationRequested) return Task.FromCanceled(cancel);
        var waiter = new Waiter(awaited, cancel);
        waiters.Add(waiter);
        return waiter.Task;
    }

    sealed class Waiter(Yield awaited, CancellationToken cancel) : TaskCompletionSource
    {
        public bool HasToken => cancel.CanBeCanceled;

        public void Test(Moment now)
        {
            if (!awaited.IsTestedAt(now)) return;
            try
            {
                if (cancel.IsCancellationRequested) SetCanceled(cancel);
                else if (awaited.IsOver()) SetResult();
            }
            catch (Exception failure)
            {
                TrySetException(failure);
            }
        }
    }
}
