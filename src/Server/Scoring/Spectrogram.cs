using System.Runtime.InteropServices;

namespace Pivran.Server;

/// <summary>A sound as a hundred spectra a second.</summary>
sealed class Spectrogram(int rate)
{
    public const int FramesPerSecond = 100;

    const float LowestPitch = 70, HighestPitch = 650, LowestHertz = 150, HighestHertz = 7000, HighestVowelHertz = 1500;

    readonly float[] window = Hann(rate / 40);
    readonly Complex[] turns = Turns((int)BitOperations.RoundUpToPowerOf2((uint)rate / 40));
    readonly List<float> samples = [];
    readonly Dictionary<int, bool> voiced = [];

    /// <summary>The power at each frequency, with the high ones lifted as the ear lifts them.</summary>
    public List<float[]> Spectra { get; } = [];

    /// <summary>In decibels.</summary>
    public List<float> Levels { get; } = [];

    /// <summary>The same for the low frequencies alone, where a vowel still stands out of a hissing room.</summary>
    public List<float> VowelLevels { get; } = [];

    public float HertzPerBin => (float)rate / turns.Length;

    public float Seconds => (float)samples.Count / rate;

    int Hop => rate / FramesPerSecond;

    public void Add(ReadOnlySpan<float> more)
    {
        foreach (var sample in more)
            samples.Add(float.IsFinite(sample) ? Math.Clamp(sample, -1, 1) : 0);
        while (Spectra.Count * Hop + window.Length <= samples.Count)
        {
            var spectrum = Spectrum(Spectra.Count * Hop);
            Spectra.Add(spectrum);
            Levels.Add(Level(spectrum, Math.Min(HighestHertz, rate / 2)));
            VowelLevels.Add(Level(spectrum, HighestVowelHertz));
        }
    }

    /// <summary>Whether the sound repeats itself at the pitch of a voice, as a vowel does and a hiss does not.</summary>
    public bool IsVoiced(int frame) => frame * Hop + window.Length + rate / LowestPitch < samples.Count
        && (voiced.TryGetValue(frame, out var known) ? known : voiced[frame] = Repeats(frame * Hop));

    float Level(float[] spectrum, float upToHertz) =>
        10 * MathF.Log10(spectrum[(int)(LowestHertz / HertzPerBin)..(int)(upToHertz / HertzPerBin)].Sum() + 1e-6f);

    bool Repeats(int start)
    {
        var (shortest, longest) = ((int)(rate / HighestPitch), (int)(rate / LowestPitch));

        // Rumble resembles itself too, but never stops doing so: only a likeness after an unlikeness counts.
        var around = CollectionsMarshal.AsSpan(samples)[start..];
        var hasDiffered = false;
        for (var lag = 2; lag <= longest; lag++)
        {
            float product = 0, power = 1e-9f;
            for (var i = 0; i < window.Length; i += 2)
            {
                var (now, later) = (around[i], around[i + lag]);
                (product, power) = (product + now * later, power + (now * now + later * later) / 2);
            }
            hasDiffered |= product < 0;
            if (hasDiffered && lag >= shortest && product / power > 0.55f)
                return true;
        }
        return false;
    }

    float[] Spectrum(int start)
    {
        var size = turns.Length;
        var bins = new Complex[size];
        for (int i = 0, mirrored = 0; i < window.Length; i++)
        {
            bins[mirrored] = window[i] * (samples[start + i] - 0.9f * samples[Math.Max(start + i - 1, 0)]);
            for (var bit = size / 2; ((mirrored ^= bit) & bit) == 0 && bit > 0;)
                bit /= 2;
        }

        for (var half = 1; half < size; half *= 2)
        {
            for (var first = 0; first < size; first += 2 * half)
            {
                for (var i = 0; i < half; i++)
                {
                    var (even, odd) = (bins[first + i], bins[first + i + half] * turns[i * size / (2 * half)]);
                    (bins[first + i], bins[first + i + half]) = (even + odd, even - odd);
                }
            }
        }
        return Array.ConvertAll(bins[..(size / 2)], bin => (float)(bin.Real * bin.Real + bin.Imaginary * bin.Imaginary));
    }

    static float[] Hann(int length) =>
        [.. Enumerable.Range(0, length).Select(i => 0.5f - 0.5f * MathF.Cos(MathF.Tau * i / length))];

    static Complex[] Turns(int size) =>
        [.. Enumerable.Range(0, size).Select(i => Complex.FromPolarCoordinates(1, -Math.Tau * i / size))];
}
