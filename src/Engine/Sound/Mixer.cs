namespace Pivran.Engine;

/// <summary>Sums all sounding voices for the speakers.</summary>
public static class Mixer
{
    public const int Rate = 44100;

    /// <summary>Above this level the sum is bent towards full scale instead of being cut off.</summary>
    const float Knee = 0.8f;

    static readonly List<Voice> voices = [];

    static Mixer() => Runtime.OnReset(() =>
    {
        (Played, IsRunning) = (null, false);
        lock (voices) voices.Clear();
    });

    /// <summary>A clip has begun to play.</summary>
    public static event Action<AudioClip>? Played;

    internal static event Action<ReadOnlySpan<float>>? Mixed;

    /// <summary>Whether a device asks for samples. Without one nothing is decoded or kept.</summary>
    internal static bool IsRunning { get; set; }

    internal static void Play(Voice voice)
    {
        Played?.Invoke(voice.Clip);
        if (!IsRunning) return;
        if (!voice.Clip.IsDecoded) Task.Run(() => voice.Clip.Samples);
        lock (voices) voices.Add(voice);
    }

    internal static void Mix(Span<float> stereo)
    {
        stereo.Clear();
        lock (voices)
        {
            for (var i = voices.Count - 1; i >= 0; i--)
                if (!voices[i].AddTo(stereo)) voices.RemoveAt(i);
        }

        foreach (ref var sample in stereo)
        {
            var over = MathF.Abs(sample) - Knee;
            if (over > 0) sample = MathF.CopySign(Knee + (1 - Knee) * MathF.Tanh(over / (1 - Knee)), sample);
        }

        Mixed?.Invoke(stereo);
    }
}
