namespace Pivran.Engine;

/// <summary>Timed steps that belong to a component and end for good when its object is hidden or destroyed.</summary>
public sealed class Routine
{
    static readonly List<Routine> running = [];

    readonly Component owner;
    readonly Stack<IEnumerator<Yield>> steps = new();
    Yield awaited;

    static Routine() => Runtime.OnReset(running.Clear);

    Routine(Component owner) => this.owner = owner;

    public bool IsRunning { get; private set; }

    /// <summary>Called from within, the routine runs on to its next wait.</summary>
    public void Stop() => IsRunning = false;

    internal static Routine Start(Component owner, IEnumerator<Yield> steps)
    {
        var routine = new Routine(owner);
        if (owner.IsDestroyed || !owner.Owner.ActiveInHierarchy)
        {
            Log.Error($"A routine cannot start on the inactive {owner}.");
            return routine;
        }

        routine.steps.Push(steps);
        routine.IsRunning = true;
        running.Add(routine);
        routine.Resume(testFirst: false);
        return routine;
    }

    internal static void StopAll(Component owner)
    {
        foreach (var routine in running)
            if (routine.owner == owner) routine.Stop();
    }

    internal static void ResumeAll(Moment now)
    {
        for (int i = 0, count = running.Count; i < count; i++)
            if (running[i].IsRunning && running[i].awaited.IsTestedAt(now)) running[i].Resume(testFirst: true);
        running.RemoveAll(static routine => !routine.IsRunning);
    }

    void Resume(bool testFirst)
    {
        try
        {
            if (testFirst && !awaited.IsOver()) return;
            while (IsRunning && steps.TryPeek(out var innermost))
            {
                if (!innermost.MoveNext()) steps.Pop();
                else if (innermost.Current.Nested is { } nested) steps.Push(nested);
                else
                {
                    awaited = innermost.Current;
                    return;
                }
            }
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }

        Stop();
    }
}
