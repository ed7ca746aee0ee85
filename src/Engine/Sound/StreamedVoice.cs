namespace Pivran.Engine;

/// <summary>
/// Sound that a thread writes piece by piece, as stereo at <see cref="Mixer.Rate"/>, and the device takes at its own pace.
/// Its owner keeps the time; where no device takes the sound, it is dropped as that time passes.
/// </summary>
sealed class StreamedVoice
{
    const int SamplesPerSecond = 2 * Mixer.Rate;

    /// <summary>Sound that is more seconds than this behind its owner is skipped.</summary>
    const double LongestLag = 0.2;

    readonly Queue<float> samples = new(2 * SamplesPerSecond);
    readonly double start;
    long taken;
    float volume, level;
    bool isSounding, wasMixed, isComplete, isStopped;

    /// <param name="start">The time of the first sample.</param>
    public StreamedVoice(double start)
    {
        this.start = start;
        Mixer.Play(this);
    }

    public bool IsStopped => isStopped;

    public bool IsSounding
    {
        get
        {
            lock (samples) return isSounding && volume > 0 && samples.Count > 0;
        }
    }

    double Time => start + (double)taken / SamplesPerSecond;

    /// <summary>Blocks while a second of sound is waiting.</summary>
    public void Write(ReadOnlySpan<float> stereo)
    {
        lock (samples)
        {
            while (samples.Count >= SamplesPerSecond && !isStopped) Monitor.Wait(samples);
            if (isStopped) return;
            foreach (var sample in stereo) samples.Enqueue(sample);
        }
    }

    /// <summary>Nothing more will be written.</summary>
    public void Complete()
    {
        lock (samples) isComplete = true;
    }

    public void Set(bool isSounding, float volume)
    {
        lock (samples)
        {
            this.isSounding = isSounding;
            this.volume = volume;
        }
    }

    public void Stop()
    {
        lock (samples)
        {
            isStopped = true;
            isSounding = false;
            Monitor.Pulse(samples);
        }
    }

    /// <summary>Whether the sound has been written up to a little past that time, or to its end.</summary>
    public bool HasSoundFor(double time)
    {
        lock (samples)
        {
            SkipIfBehind(time);
            return isComplete || Time + (double)samples.Count / SamplesPerSecond > time + LongestLag;
        }
    }

    /// <summary>By how many seconds the device is ahead of that time; 0 if it has taken nothing since the last call.</summary>
    public double LeadOver(double time)
    {
        lock (samples)
        {
            SkipIfBehind(time);
            var lead = wasMixed ? Time - time : 0;
            wasMixed = false;
            return lead;
        }
    }

    /// <summary>Adds its next samples to a stereo buffer, on the device's thread. False when it has no more.</summary>
    public bool AddTo(Span<float> stereo)
    {
        lock (samples)
        {
            var wanted = isSounding ? volume : 0;
            for (var i = 0; i < stereo.Length && samples.Count >= 2 && (isSounding || level > 0); i += 2)
            {
                level = Math.Clamp(wanted, level - Voice.Glide, level + Voice.Glide);
                stereo[i] += level * samples.Dequeue();
                stereo[i + 1] += level * samples.Dequeue();
                taken += 2;
                wasMixed = true;
            }

            Monitor.Pulse(samples);
            return !isStopped;
        }
    }

    void SkipIfBehind(double time)
    {
        if (time - Time <= LongestLag) return;
        var count = Math.Min(samples.Count, (long)((time - Time) * SamplesPerSecond)) / 2 * 2;
        for (var i = 0; i < count; i++) samples.Dequeue();
        taken += count;
        wasMixed = false;
        Monitor.Pulse(samples);
    }
}
