namespace Pivran.Support;

/// <summary>Runs a limited number of jobs at once. Priority jobs overtake those that wait, never one that runs.</summary>
sealed class SlotQueue<TJob>(int slots, Func<TJob, Task> run, Action<SlotQueue<TJob>.Change>? observe = null)
{
    public enum Step { Added, Started, Completed }

    /// <summary>What happened to a job, with the counts just after it.</summary>
    public readonly record struct Change(Step Step, TJob Job, int Active, int WaitingPriority, int WaitingNormal);

    readonly Lock queueLock = new();
    readonly Queue<TJob> priorityQueue = new();
    readonly Queue<TJob> normalQueue = new();
    int active;

    public void Add(TJob job, bool isPriority)
    {
        lock (queueLock)
        {
            (isPriority ? priorityQueue : normalQueue).Enqueue(job);
            Tell(Step.Added, job);
        }

        // Whoever takes a job goes on to other callers' jobs, and all of them expect their callbacks on the main thread.
        if (MainThread.IsCurrent)
            TryProcessNextInQueue().Forget();
        else
            MainThread.Post(() => TryProcessNextInQueue().Forget());
    }

    async Task TryProcessNextInQueue()
    {
        while (TryTake(out var job))
        {
            try
            {
                await run(job);
            }
            catch (Exception error)
            {
                // A caller's callback that fails must not cost the slot.
                Log.Exception(error);
            }

            lock (queueLock)
            {
                active--;
                Tell(Step.Completed, job);
            }
        }
    }

    bool TryTake(out TJob job)
    {
        job = default!;
        lock (queueLock)
        {
            if (active >= slots || !(priorityQueue.TryDequeue(out job!) || normalQueue.TryDequeue(out job!)))
                return false;

            active++;
            Tell(Step.Started, job);
            return true;
        }
    }

    void Tell(Step step, TJob job) => observe?.Invoke(new(step, job, active, priorityQueue.Count, normalQueue.Count));
}
