namespace Pivran.Engine;

/// <summary>
/// Sums the sound of several devices along a film's clock. Each device has a pace of its own and delivers in bursts:
/// its samples are laid end to end, and moved only when they stay away from the clock.
/// </summary>
sealed class SoundTrack
{
    /// <summary>The end of the track stays open for this many samples, for sound that arrives late.</summary>
    const int OpenSamples = 2 * Mixer.Rate;

    readonly List<float> open = [];
    long taken;

    public static long SamplesIn(double seconds) => (long)(seconds * Mixer.Rate);

    /// <summary>Takes the samples that can change no more.</summary>
    public float[] TakeSettled(double now) => TakeUntil(SamplesIn(now) - OpenSamples);

    /// <summary>Takes all samples before that one. Where nobody has delivered there is silence.</summary>
    public float[] TakeUntil(long end)
    {
        var samples = new float[Math.Max(0, end - taken)];
        var delivered = Math.Min(samples.Length, open.Count);
        open.CopyTo(0, samples, 0, delivered);
        open.RemoveRange(0, delivered);
        taken += samples.Length;
        Mixer.Limit(samples);
        return samples;
    }

    void Add(ReadOnlySpan<float> samples, long start)
    {
        var offset = (int)(start - taken);
        while (open.Count < offset + samples.Length) open.Add(0);
        for (var i = Math.Max(0, -offset); i < samples.Length; i++) open[offset + i] += samples[i];
    }

    /// <summary>One device's way into the track.</summary>
    public sealed class Source(SoundTrack track)
    {
        const double ToleratedSeconds = 0.08, PatienceSeconds = 0.5;

        long? next;
        double inStepAt;

        /// <summary>Adds the mono samples that have arrived since the last call.</summary>
        public void Add(ReadOnlySpan<float> samples, double now)
        {
            if (samples.IsEmpty) return;

            var byClock = SamplesIn(now) - samples.Length;
            var start = next ?? byClock;
            if (now - inStepAt > PatienceSeconds && !IsInStep()) start = byClock;
            if (IsInStep()) inStepAt = now;
            track.Add(samples, start);
            next = start + samples.Length;

            bool IsInStep() => Math.Abs(start - byClock) <= SamplesIn(ToleratedSeconds);
        }
    }
}
