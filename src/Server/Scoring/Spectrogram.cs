using System.Runtime.InteropServices;

namespace Pivran.Server;

/// <summary>A sound as a hundred frames a second, each with its spectrum.</summary>
sealed class Spectrogram
{
    public const int Rate = 16000, FramesPerSecond = 100;
    public const float HertzPerBin = (float)Rate / FourierSize;

    // Fixed by the acoustic model.
    const int WindowLength = 410, FourierSize = 512, Hop = Rate / FramesPerSecond;
    const float PreEmphasis = 0.97f;

    const float LowestPitch = 70, HighestPitch = 650, LowestHertz = 150, HighestHertz = 7000, HighestVowelHertz = 1500;

    static readonly float[] HammingWindow =
        [.. Enumerable.Range(0, WindowLength).Select(i => 0.54f - 0.46f * MathF.Cos(MathF.Tau * i / (WindowLength - 1)))];
    static readonly Complex[] RootsOfUnity =
        [.. Enumerable.Range(0, FourierSize).Select(i => Complex.FromPolarCoordinates(1, -Math.Tau * i / FourierSize))];

    readonly List<float> samples = [];
    readonly Dictionary<int, bool> voiced = [];

    /// <summary>The sound from about 250 to 900 Hz, where pitch is plainest: without hiss, rumble or a constant offset.</summary>
    readonly List<float> vowelBand = [];
    float belowBand, inBand;

    /// <summary>The power at each frequency, with the high ones lifted as the ear lifts them.</summary>
    public List<float[]> Spectra { get; } = [];

    /// <summary>In decibels.</summary>
    public List<float> Levels { get; } = [];

    /// <summary>The same for the low frequencies alone, where a vowel still stands out of a hissing room.</summary>
    public List<float> VowelLevels { get; } = [];

    public float Seconds => (float)samples.Count / Rate;

    public void Add(ReadOnlySpan<float> more)
    {
        foreach (var sample in more)
        {
            samples.Add(float.IsFinite(sample) ? Math.Clamp(sample, -1, 1) : 0);
            belowBand = float.Lerp(belowBand, samples[^1], 0.1f);
            inBand = float.Lerp(inBand, samples[^1] - belowBand, 0.3f);
            vowelBand.Add(inBand);
        }
        while (Spectra.Count * Hop + WindowLength <= samples.Count)
        {
            var spectrum = Spectrum(Spectra.Count * Hop);
            Spectra.Add(spectrum);
            Levels.Add(Level(spectrum, HighestHertz));
            VowelLevels.Add(Level(spectrum, HighestVowelHertz));
        }
    }

    /// <summary>Whether the sound repeats itself at the pitch of a voice, as a vowel does and a hiss does not.</summary>
    public bool IsVoiced(int frame) => frame * Hop + WindowLength + Rate / LowestPitch < samples.Count
        && (voiced.TryGetValue(frame, out var known) ? known : voiced[frame] = Repeats(frame * Hop));

    /// <summary>
    /// Whether the waves keep in step with those a tenth of a second later, from the first frame to the last. A buzzer's do;
    /// the pitch of a voice wavers too much, even in a held vowel.
    /// </summary>
    public bool KeepsExactPitch(FrameRange range)
    {
        const int ShortestLag = Rate / 10, Probes = 500;
        var longestLag = ShortestLag + (int)(Rate / LowestPitch);
        var (start, length) = (range.Start * Hop, range.Length * Hop - longestLag);
        return length >= ShortestLag && Enumerable.Range(ShortestLag, longestLag - ShortestLag)
            .Any(lag => Likeness(start, length, lag, stride: length / Probes) > 0.94f);
    }

    static float Level(float[] spectrum, float upToHertz) =>
        10 * MathF.Log10(spectrum[(int)(LowestHertz / HertzPerBin)..(int)(upToHertz / HertzPerBin)].Sum() + 1e-6f);

    bool Repeats(int start)
    {
        var (shortest, longest) = ((int)(Rate / HighestPitch), (int)(Rate / LowestPitch));

        // Rumble resembles itself too, but never stops doing so: only a likeness after an unlikeness counts.
        var hasDiffered = false;
        for (var lag = 2; lag <= longest; lag++)
        {
            var likeness = Likeness(start, WindowLength, lag, stride: 2);
            hasDiffered |= likeness < 0;
            if (hasDiffered && lag >= shortest && likeness > 0.55f)
                return true;
        }
        return false;
    }

    /// <summary>How much a stretch of samples resembles the one that begins <paramref name="lag"/> later: from -1 to 1.</summary>
    float Likeness(int start, int length, int lag, int stride)
    {
        var around = CollectionsMarshal.AsSpan(vowelBand)[start..];
        float product = 0, power = 1e-9f;
        for (var i = 0; i < length; i += stride)
        {
            var (now, later) = (around[i], around[i + lag]);
            product += now * later;
            power += (now * now + later * later) / 2;
        }
        return product / power;
    }

    float[] Spectrum(int start)
    {
        var bins = new Complex[FourierSize];
        for (var i = 0; i < WindowLength; i++)
            bins[i] = HammingWindow[i] * (samples[start + i] - PreEmphasis * samples[Math.Max(start + i - 1, 0)]);
        FourierTransform(bins);
        return Array.ConvertAll(bins[..(FourierSize / 2)], bin => (float)(bin.Real * bin.Real + bin.Imaginary * bin.Imaginary));
    }

    /// <summary>The usual fast one, in place: sorts by bit-reversed index, then joins ever longer halves.</summary>
    static void FourierTransform(Complex[] bins)
    {
        for (int i = 1, reversed = 0; i < FourierSize; i++)
        {
            var bit = FourierSize / 2;
            for (; (reversed & bit) != 0; bit /= 2)
                reversed ^= bit;
            reversed |= bit;
            if (i < reversed)
                (bins[i], bins[reversed]) = (bins[reversed], bins[i]);
        }

        for (var half = 1; half < FourierSize; half *= 2)
        {
            var stride = FourierSize / (2 * half);
            for (var first = 0; first < FourierSize; first += 2 * half)
            {
                for (var i = 0; i < half; i++)
                {
                    var (even, odd) = (bins[first + i], bins[first + i + half] * RootsOfUnity[i * stride]);
                    (bins[first + i], bins[first + i + half]) = (even + odd, even - odd);
                }
            }
        }
    }
}
