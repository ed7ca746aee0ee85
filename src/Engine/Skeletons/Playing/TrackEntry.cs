namespace Pivran.Engine;

/// <summary>One animation on one track. Once replaced or cleared it reports nothing but its release.</summary>
public sealed class TrackEntry
{
    internal TrackEntry(int trackIndex, SkeletonAnimation animation, bool loop)
    {
        TrackIndex = trackIndex;
        Animation = animation;
        Loop = loop;
    }

    /// <summary>Its first step has come.</summary>
    public event Action<TrackEntry>? Started;

    /// <summary>The end of a one-shot, and of every loop.</summary>
    public event Action<TrackEntry>? Completed;

    public event Action<TrackEntry, SkeletonEvent>? Event;

    /// <summary>It was replaced or cleared, and has mixed out.</summary>
    public event Action<TrackEntry>? Released;

    public int TrackIndex { get; }

    public SkeletonAnimation Animation { get; }

    public bool Loop { get; set; }

    public float TimeScale { get; set; } = 1;

    /// <summary>Its weight against the lower tracks; above 1 it exaggerates.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>How long it takes to fade in over what it replaced.</summary>
    public float MixDuration { get; set; }

    /// <summary>Seconds played, over all loops. Setting it skips the events on the way.</summary>
    public float TrackTime
    {
        get => (float)Time;
        set
        {
            Time = Math.Max(0, value);
            Laps = Loop && Animation.Duration > 0 ? (int)(Time / Animation.Duration) : 0;
            NextEvent = Animation.Events.Count(timed => timed.Share < Share);
        }
    }

    /// <summary>Whether it has reached its end at least once.</summary>
    public bool IsComplete => Time >= Animation.Duration;

    /// <summary>A double, because an idle loop may run for days.</summary>
    internal double Time { get; set; }

    internal float Share =>
        Animation.Duration <= 0 ? 1 : (float)(Loop ? Time / Animation.Duration % 1 : Math.Min(Time / Animation.Duration, 1));

    /// <summary>How many ends, and how many events since the last end, have been reported.</summary>
    internal int Laps { get; set; }

    internal int NextEvent { get; set; }

    internal bool HasStarted { get; set; }

    /// <summary>The entry that waits behind this one, and the time of this one at which it takes over.</summary>
    internal TrackEntry? Next { get; set; }

    internal double NextAt { get; set; }

    internal TrackEntry? MixingFrom { get; set; }

    internal float MixTime { get; set; }

    internal Action<TrackEntry>? StartHandlers => Started;

    internal Action<TrackEntry>? CompletionHandlers => Completed;

    internal Action<TrackEntry, SkeletonEvent>? EventHandlers => Event;

    internal Action<TrackEntry>? ReleaseHandlers => Released;

    /// <summary>
    /// Ends inside its next completion; as cancelled when it is released first, or the token fires. It plays on.
    /// </summary>
    public async Task UntilCompleted(CancellationToken cancel = default)
    {
        var end = new TaskCompletionSource();
        void Complete(TrackEntry _) => end.TrySetResult();
        void Abandon(TrackEntry _) => end.TrySetCanceled(CancellationToken.None);

        Completed += Complete;
        Released += Abandon;
        try
        {
            using (cancel.Register(() => end.TrySetCanceled(cancel))) await end.Task;
        }
        finally
        {
            Completed -= Complete;
            Released -= Abandon;
        }
    }
}
