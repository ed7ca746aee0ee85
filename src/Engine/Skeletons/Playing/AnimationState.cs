namespace Pivran.Engine;

/// <summary>
/// The numbered tracks of one skeleton. Every report comes from its step, never from the call that sets or clears.
/// </summary>
public sealed class AnimationState(SkeletonData data)
{
    /// <summary>Summed frames fall short of a length by rounding; that must not cost a frame.</summary>
    const float Rounding = 1e-4f;

    readonly List<TrackEntry?> tracks = [];
    readonly Queue<TrackEntry> released = [];
    readonly Dictionary<(string From, string To), float> mixes = new(data.Mixes);

    public event Action<TrackEntry>? Started;

    /// <summary>The end of a one-shot or of a loop, on any track. The entry's own handlers hear it first.</summary>
    public event Action<TrackEntry>? Completed;

    public event Action<TrackEntry, SkeletonEvent>? Event;

    public float TimeScale { get; set; } = 1;

    public float DefaultMix { get; set; } = data.DefaultMix;

    public void SetMix(string from, string to, float seconds) => mixes[(from, to)] = seconds;

    public TrackEntry? GetCurrent(int track) => track >= 0 && track < tracks.Count ? tracks[track] : null;

    /// <summary>
    /// Replaces what plays and waits on the track. An unknown name logs an error, changes nothing and gives null.
    /// </summary>
    public TrackEntry? SetAnimation(int track, string? name, bool loop) =>
        Find(name) is { } found ? Set(new(track, found, loop)) : null;

    /// <summary>Plays after the track's last entry has ended; after a loop's present round.</summary>
    public TrackEntry? AddAnimation(int track, string? name, bool loop)
    {
        if (Find(name) is not { } animation)
            return null;
        if (GetCurrent(track) is not { } last)
            return Set(new(track, animation, loop));

        while (last.Next != null)
            last = last.Next;
        last.NextAt = Math.Max(last.Time, last.Animation.Duration * (last.Loop ? last.Laps + 1.0 : 1));
        return last.Next = new(track, animation, loop) { MixDuration = MixBetween(last.Animation, animation) };
    }

    /// <summary>Fades the track out to the set-up pose.</summary>
    public TrackEntry SetEmptyAnimation(int track, float mixDuration)
    {
        var entry = Set(new(track, SkeletonAnimation.Empty, loop: false));
        entry.MixDuration = mixDuration;
        return entry;
    }

    /// <summary>When the last track is cleared the skeleton keeps the pose that it has.</summary>
    public void ClearTrack(int track)
    {
        if (GetCurrent(track) is not { } entry)
            return;
        tracks[track] = null;
        ReleaseQueueOf(entry);
        Release(entry);
    }

    public void ClearTracks()
    {
        for (var track = 0; track < tracks.Count; track++)
            ClearTrack(track);
    }

    /// <summary>Ends this state in silence, also from inside one of its handlers.</summary>
    internal void Abandon()
    {
        tracks.Clear();
        released.Clear();
    }

    internal void Step(float seconds, float speed)
    {
        for (var track = 0; track < tracks.Count; track++)
            if (tracks[track] is { } entry)
                Advance(entry, seconds * speed * TimeScale, frozen: speed * TimeScale == 0);
        for (var due = released.Count; due > 0 && released.TryDequeue(out var entry); due--)
            Tell(entry.ReleaseHandlers, null, entry);
    }

    internal void Apply(Skeleton skeleton)
    {
        if (tracks.TrueForAll(entry => entry == null))
            return;
        skeleton.ResetPose();
        skeleton.SetSlotsToSetupPose();
        foreach (var entry in tracks)
        {
            if (entry == null)
                continue;
            skeleton.BeginTrack();
            skeleton.ShowLooks(entry.Animation, entry.Share, replaced: entry.MixingFrom);
            var room = 1f;
            for (var layer = entry; layer != null; layer = layer.MixingFrom)
            {
                var mix = layer.MixingFrom == null || layer.MixTime >= layer.MixDuration ? 1 : layer.MixTime / layer.MixDuration;
                var newcomerWeight = layer == entry ? layer.Alpha : 0;
                skeleton.MixIn(layer.Animation, layer.Share, room * mix * layer.Alpha, newcomerWeight);
                room *= 1 - mix;
            }
        }
    }

    SkeletonAnimation? Find(string? name)
    {
        var animation = data.FindAnimation(name);
        if (animation == null)
            Log.Error($"[Skeleton] '{data.Name}' has no animation '{name}'."
                + Spelling.Suggest(name ?? "", data.Animations.Select(known => known.Name)));
        return animation;
    }

    float MixBetween(SkeletonAnimation from, SkeletonAnimation to) =>
        mixes.GetValueOrDefault((from.Name, to.Name), to.Cuts ? 0 : DefaultMix);

    TrackEntry Set(TrackEntry entry)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(entry.TrackIndex);
        while (tracks.Count <= entry.TrackIndex)
            tracks.Add(null);

        if (tracks[entry.TrackIndex] is { } replaced)
        {
            ReleaseQueueOf(replaced);
            // What has not had a step yet was never seen, so there is nothing of it to fade out.
            entry.MixingFrom = replaced.HasStarted ? replaced : replaced.MixingFrom;
            entry.MixDuration = MixBetween((entry.MixingFrom ?? replaced).Animation, entry.Animation);
            if (!replaced.HasStarted)
                released.Enqueue(replaced);
        }
        return tracks[entry.TrackIndex] = entry;
    }

    void Release(TrackEntry? entry)
    {
        for (; entry != null; entry = entry.MixingFrom)
            released.Enqueue(entry);
    }

    void ReleaseQueueOf(TrackEntry entry)
    {
        for (var waiting = entry.Next; waiting != null; waiting = waiting.Next)
            released.Enqueue(waiting);
        entry.Next = null;
    }

    bool IsCurrent(TrackEntry entry) => GetCurrent(entry.TrackIndex) == entry;

    void Advance(TrackEntry entry, float seconds, bool frozen)
    {
        entry.Time += seconds * entry.TimeScale;
        for (var layer = entry; layer.MixingFrom is { } older; layer = older)
        {
            older.Time += seconds * older.TimeScale;
            layer.MixTime += seconds;
            // A frozen skeleton would never finish the mix, and so never show what was set on it.
            if (layer.MixTime < layer.MixDuration && !frozen)
                continue;
            layer.MixingFrom = null;
            Release(older);
            break;
        }

        Report(entry);
        if (!IsCurrent(entry) || entry.Next is not { } next || entry.Time + Rounding < entry.NextAt)
            return;
        entry.Next = null;
        next.MixingFrom = entry;
        next.Time += Math.Max(0, entry.Time - entry.NextAt);
        tracks[entry.TrackIndex] = next;
    }

    /// <summary>Any handler may replace the entry, so that is asked again before each report.</summary>
    void Report(TrackEntry entry)
    {
        var animation = entry.Animation;
        var isFirstStep = !entry.HasStarted;
        entry.HasStarted = true;
        if (animation == SkeletonAnimation.Empty)
            return;
        if (isFirstStep)
            Tell(entry.StartHandlers, Started, entry);

        while (IsCurrent(entry) && (entry.Loop || entry.Laps == 0))
        {
            var played = entry.Time - entry.Laps * (double)animation.Duration + Rounding;
            if (entry.NextEvent < animation.Events.Count)
            {
                var (share, happening) = animation.Events[entry.NextEvent];
                if (played < share * animation.Duration)
                    return;
                entry.NextEvent++;
                Tell(entry.EventHandlers, Event, entry, happening);
                continue;
            }
            if (played < animation.Duration)
                return;
            entry.Laps++;
            entry.NextEvent = 0;
            entry.Time = Math.Max(entry.Time, entry.Laps * (double)animation.Duration);
            Tell(entry.CompletionHandlers, Completed, entry);
            if (animation.Duration < Rounding)
                return;
        }
    }

    /// <summary>Both lists are taken before the first call: a handler added meanwhile waits for the next report.</summary>
    static void Tell(Action<TrackEntry>? own, Action<TrackEntry>? general, TrackEntry entry)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(own))
            Log.Guard(handler, entry);
        foreach (var handler in Delegate.EnumerateInvocationList(general))
            Log.Guard(handler, entry);
    }

    static void Tell(
        Action<TrackEntry, SkeletonEvent>? own, Action<TrackEntry, SkeletonEvent>? general, TrackEntry entry, SkeletonEvent what)
    {
        foreach (var handlers in (ReadOnlySpan<Action<TrackEntry, SkeletonEvent>?>)[own, general])
            foreach (var handler in Delegate.EnumerateInvocationList(handlers))
                Log.Guard(static call => call.handler(call.entry, call.what), (handler, entry, what));
    }
}
