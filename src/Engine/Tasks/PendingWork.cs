using System.Runtime.CompilerServices;

namespace Pivran.Engine;

/// <summary>Held during a worker job, a load or a request. The clock of the tests stands still while one is held.</summary>
public sealed class PendingWork : IDisposable
{
    static StrongBox<int> underWay = new();

    StrongBox<int>? countedIn = underWay;

    static PendingWork() => Runtime.OnReset(() => underWay = new());

    PendingWork() => Interlocked.Increment(ref countedIn.Value);

    public static bool Any => Volatile.Read(ref underWay.Value) > 0;

    public static PendingWork Begin() => new();

    /// <summary>
    /// For an answer that may never come: after that much real time the clock of the tests runs on to the time-out.
    /// </summary>
    public static PendingWork Begin(TimeSpan atMost)
    {
        var work = new PendingWork();
        Task.Delay(atMost).ContinueWith(_ => work.Dispose(), TaskScheduler.Default);
        return work;
    }

    public void Dispose()
    {
        if (Interlocked.Exchange(ref countedIn, null) is { } count) Interlocked.Decrement(ref count.Value);
    }
}
