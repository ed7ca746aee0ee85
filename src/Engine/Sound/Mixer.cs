namespace Pivran.Engine;

/// <summary>
/// Sums all sounding voices for the speakers. While one of them speaks, or a film does, music and effects are softer.
/// </summary>
public static class Mixer
{
    public const int Rate = 44100;

    /// <summary>Above this level the sum is bent towards full scale instead of being cut off.</summary>
    const float Knee = 0.8f;

    /// <summary>Who speaks is asked this often: every 6 ms.</summary>
    const int Step = 512;

    static readonly List<Voice> voices = [];
    static readonly List<StreamedVoice> streams = [];

    /// <summary>The last sample that was mixed by the clock; null unless the clock stands in for the device.</summary>
    static long? mixedByClock;

    static Mixer() => Runtime.OnReset(() =>
    {
        Played = null;
        IsRunning = false;
        mixedByClock = null;
        lock (voices) voices.Clear();
        lock (streams) streams.Clear();
    });

    /// <summary>A clip has begun to play.</summary>
    public static event Action<AudioClip>? Played;

    /// <summary>The recording of speech that is playing; of several, the one that has begun last.</summary>
    public static AudioClip? Spoken
    {
        get
        {
            lock (voices)
                return voices.FindLast(static voice => voice is { Clip.Speech: not null, IsOver: false, IsPaused: false })?.Clip;
        }
    }

    public static bool IsSpeaking => Spoken is not null;

    internal static event Action<ReadOnlySpan<float>>? Mixed;

    /// <summary>Whether a device asks for samples. Without one nothing is decoded, unless somebody records.</summary>
    internal static bool IsRunning { get; set; }

    internal static void Play(Voice voice)
    {
        Played?.Invoke(voice.Clip);
        if (mixedByClock is not null) MixByClock();
        if (IsRunning && !voice.Clip.IsDecoded) Task.Run(() => voice.Clip.Samples);
        lock (voices)
        {
            if (!IsRunning && mixedByClock is null) voices.RemoveAll(static earlier => earlier.IsOver);
            voices.Add(voice);
        }
    }

    internal static void Play(StreamedVoice stream)
    {
        lock (streams)
        {
            if (!IsRunning) streams.RemoveAll(static earlier => earlier.IsStopped);
            streams.Add(stream);
        }
    }

    /// <summary>For a recording on a machine without speakers: mixes the time that has passed since the last call.</summary>
    internal static void MixByClock()
    {
        var now = (long)(Clock.RealTime * Rate);
        lock (voices)
        {
            foreach (var voice in voices)
            {
                _ = voice.Clip.Samples;
                if (mixedByClock is null) voice.CatchUp();
            }
        }

        // After a long sleep of the machine, a few seconds are enough.
        Mix(new float[2 * Math.Min(now - mixedByClock ?? 0, 5 * Rate)]);
        mixedByClock = now;
    }

    /// <summary>After a gap: what was to be heard meanwhile is skipped, or words would sound long after they are lit.</summary>
    internal static void CatchUp()
    {
        lock (voices)
        {
            foreach (var voice in voices)
            {
                if (!voice.Clip.IsDecoded) Task.Run(() => voice.Clip.Samples);
                voice.CatchUp();
            }
        }
    }

    internal static void StopMixingByClock() => mixedByClock = null;

    internal static void Mix(Span<float> stereo)
    {
        stereo.Clear();

        // Nothing tells a film's words from its music, so all of its sound counts as speech.
        bool isFilmSounding;
        lock (streams) isFilmSounding = streams.Exists(static stream => stream.IsSounding);
        lock (voices)
        {
            for (var start = 0; start < stereo.Length; start += Step)
                MixVoices(stereo[start..Math.Min(start + Step, stereo.Length)], isFilmSounding);
        }

        lock (streams)
        {
            for (var i = streams.Count - 1; i >= 0; i--)
                if (!streams[i].AddTo(stereo)) streams.RemoveAt(i);
        }

        Limit(stereo);
        Mixed?.Invoke(stereo);
    }

    /// <summary>Keeps a sum of sounds within full scale.</summary>
    internal static void Limit(Span<float> samples)
    {
        foreach (ref var sample in samples)
        {
            var over = MathF.Abs(sample) - Knee;
            if (over > 0) sample = MathF.CopySign(Knee + (1 - Knee) * MathF.Tanh(over / (1 - Knee)), sample);
        }
    }

    static void MixVoices(Span<float> stereo, bool isFilmSounding)
    {
        var isSpeaking = isFilmSounding || voices.Exists(static voice => voice.IsSpeaking);
        for (var i = voices.Count - 1; i >= 0; i--)
            if (!voices[i].AddTo(stereo, isSpeaking)) voices.RemoveAt(i);
    }
}
