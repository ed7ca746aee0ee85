using System.Runtime.Intrinsics;

namespace Pivran.Server;

/// <summary>Turns spectra into frames that tell what was said and little of who said it.</summary>
static class Cepstra
{
    const int Bands = 24, Coefficients = 13, Reach = 2;
    const float LowestHertz = 250, HighestHertz = 5400;

    /// <summary>No band is so narrow that it could fall between the harmonics of a child's voice.</summary>
    const float NarrowestSlope = 200;

    /// <summary>What is this much weaker than the loud bands is drowned on purpose, as any room would drown it.</summary>
    const float Depth = 0.003f;

    /// <summary>Noise flickers about its average, so more than that is taken away.</summary>
    const float NoiseMargin = 2;

    const float ChangeWeight = 0.6f, LevelWeight = 0.3f, Lift = 0.6f;

    static readonly float[][] Cosines = [.. Enumerable.Range(0, Coefficients).Select(n => Enumerable.Range(0, Bands)
        .Select(band => (n == 0 ? LevelWeight : MathF.Pow(n, Lift)) * MathF.Cos(MathF.PI * n * (band + 0.5f) / Bands) / Bands)
        .ToArray())];

    /// <param name="noise">The spectrum of the room, which is taken away.</param>
    /// <param name="stretch">How much higher the resonances are taken to lie, as they do in a shorter throat.</param>
    public static Frame[] Of(IReadOnlyList<float[]> spectra, float hertzPerBin, float[]? noise = null, float stretch = 1)
    {
        var filters = Enumerable.Range(0, Bands).Select(band => Filter(band, hertzPerBin / stretch, spectra[0].Length)).ToArray();
        var room = Array.ConvertAll(filters, filter => noise is null ? 0 : Power(filter, noise));
        var powers = spectra.Select(spectrum => filters.Select((filter, band) =>
            Math.Max(Power(filter, spectrum) - NoiseMargin * room[band], 0)).ToArray()).ToArray();
        var floor = Depth * powers.Select(bands => bands.Average()).Order().ElementAt(powers.Length * 9 / 10) + 1e-12f;

        var cepstra = Array.ConvertAll(powers, bands => Cepstrum(bands, floor));
        return [.. cepstra.Select((cepstrum, at) => new Frame(
            Vector256.Create(cepstrum), Vector256.Create(cepstrum, 8),
            ChangeWeight * (Vector256.Create(cepstra[Math.Min(at + Reach, cepstra.Length - 1)])
                - Vector256.Create(cepstra[Math.Max(at - Reach, 0)]))))];
    }

    static float[] Cepstrum(float[] bands, float floor)
    {
        var cepstrum = new float[16];
        for (var band = 0; band < Bands; band++)
        {
            var level = MathF.Log(bands[band] / floor + 1);
            for (var n = 0; n < Coefficients; n++)
                cepstrum[n] += level * Cosines[n][band];
        }
        return cepstrum;
    }

    static (int First, float[] Weights) Filter(int band, float hertzPerBin, int bins)
    {
        var centre = Hertz(band + 1);
        var slope = Math.Max((Hertz(band + 2) - Hertz(band)) / 2, NarrowestSlope);
        var first = Math.Max((int)((centre - slope) / hertzPerBin) + 1, 2);
        var last = Math.Min((int)((centre + slope) / hertzPerBin), bins - 1);
        return (first, [.. Enumerable.Range(first, Math.Max(last - first + 1, 0))
            .Select(bin => 1 - Math.Abs(bin * hertzPerBin - centre) / slope)]);
    }

    static float Power((int First, float[] Weights) filter, float[] spectrum)
    {
        var power = 0f;
        for (var i = 0; i < filter.Weights.Length; i++)
            power += filter.Weights[i] * spectrum[filter.First + i];
        return power;
    }

    /// <summary>Evenly spaced on the mel scale.</summary>
    static float Hertz(int step) =>
        (700 + LowestHertz) * MathF.Pow((700 + HighestHertz) / (700 + LowestHertz), step / (Bands + 1f)) - 700;
}
