namespace Pivran.Server;

/// <summary>
/// Turns spectra into the numbers that the acoustic model was trained on. Each frame has three streams: the cepstrum (the
/// outline of the spectrum in 13 terms, of which the first is the loudness), how fast that changes, and how fast that does.
/// </summary>
static class Features
{
    public const int Streams = 3, Terms = 13;

    // Fixed by the model.
    const int Bands = 25, Lifter = 22;
    const float LowestHertz = 130, HighestHertz = 6800;

    /// <summary>The mean cepstrum of the speech that the model was trained on, but for the loudness.</summary>
    static readonly float[] UsualMean =
        [0, -5.29f, -0.12f, 5.09f, 2.48f, -4.07f, -1.37f, -1.78f, -5.08f, -2.05f, -6.45f, -1.42f, 1.17f];

    // As how many frames the usual mean counts beside the recording's own. The two terms after the loudness are the tilt of the
    // spectrum, which tells more of the microphone than of the word, so there the recording's own mean wins sooner.
    const float UsualMeanFrames = 150, UsualTiltFrames = 30;

    /// <summary>The model's mean loudness took in the pauses too, so speech lies this far above it.</summary>
    const float SpeechAboveMean = 9;

    /// <summary>This share of the room's noise stays: taking all of it away would leave holes that flicker.</summary>
    const float NoiseLeft = 0.2f;

    /// <summary>Every band gets this share of the speech's mean power (-35 dB): the model never heard dead silence.</summary>
    const float Floor = 0.0003f;

    /// <summary>The cosine transform from bands to terms, with the model's weighting of the terms.</summary>
    static readonly float[][] Cosines = [.. Enumerable.Range(0, Terms).Select(term => Enumerable.Range(0, Bands)
        .Select(band => MathF.Cos(MathF.PI * term * (band + 0.5f) / Bands)
            * MathF.Sqrt((term == 0 ? 1f : 2f) / Bands)
            * (1 + Lifter / 2f * MathF.Sin(MathF.PI * term / Lifter)))
        .ToArray())];

    /// <param name="warp">How much higher than an adult's the resonances are taken to lie, as in a child's throat.</param>
    public static float[][] Of(Excerpt speech, float warp)
    {
        var cepstra = Array.ConvertAll(BandPowers(speech, warp), Cepstrum);
        RemoveMean(cepstra, speech.IsSpeech);
        return [.. Enumerable.Range(0, cepstra.Length).Select(frame => WithChanges(cepstra, frame))];
    }

    /// <summary>The power in each band of each frame, without the room's noise.</summary>
    static float[][] BandPowers(Excerpt speech, float warp)
    {
        Filter[] filters = [.. Enumerable.Range(0, Bands).Select(band => Filter.Of(band, warp))];
        float[] InBands(float[] spectrum) => Array.ConvertAll(filters, filter => filter.Power(spectrum));

        var noise = InBands(speech.Noise);
        var frames = Array.ConvertAll(speech.Spectra, InBands);
        var floor = Floor * frames.Where((_, frame) => speech.IsSpeech[frame]).Average(bands => bands.Average());

        float Cleaned(int frame, int band)
        {
            // The share of speech is judged over three frames, in which noise flickers less than in one.
            var power = frames[frame][band];
            var before = frames[Math.Max(frame - 1, 0)][band];
            var after = frames[Math.Min(frame + 1, frames.Length - 1)][band];
            var around = (before + power + after) / 3;
            var speechShare = around > noise[band] ? 1 - noise[band] / around : 0;
            return Math.Max(power * speechShare, NoiseLeft * noise[band]) + floor;
        }

        return [.. frames.Select((bands, frame) => bands.Select((_, band) => Cleaned(frame, band)).ToArray())];
    }

    static float[] Cepstrum(float[] bands)
    {
        var cepstrum = new float[Terms];
        for (var band = 0; band < Bands; band++)
        {
            var level = MathF.Log(bands[band]);
            for (var term = 0; term < Terms; term++)
                cepstrum[term] += level * Cosines[term][band];
        }
        return cepstrum;
    }

    /// <summary>
    /// The mean holds the colour of microphone and voice, so it is taken away. But the mean of one short word is mostly its
    /// vowel, which must stay: the less was said, the more the usual mean stands in.
    /// </summary>
    static void RemoveMean(float[][] cepstra, bool[] isSpeech)
    {
        var spoken = cepstra.Where((_, frame) => isSpeech[frame]).ToArray();
        for (var term = 0; term < Terms; term++)
        {
            var own = spoken.Average(cepstrum => cepstrum[term]);
            var usualFrames = term <= 2 ? UsualTiltFrames : UsualMeanFrames;
            var mean = term == 0
                ? own - SpeechAboveMean
                : float.Lerp(UsualMean[term], own, spoken.Length / (spoken.Length + usualFrames));
            foreach (var cepstrum in cepstra)
                cepstrum[term] -= mean;
        }
    }

    static float[] WithChanges(float[][] cepstra, int frame)
    {
        var features = new float[Streams * Terms];
        for (var term = 0; term < Terms; term++)
        {
            float At(int offset) => cepstra[Math.Clamp(frame + offset, 0, cepstra.Length - 1)][term];
            features[term] = At(0);
            features[Terms + term] = At(2) - At(-2);
            features[2 * Terms + term] = At(3) - At(-1) - (At(1) - At(-3));
        }
        return features;
    }

    /// <summary>A triangle of weights over the bins of one band.</summary>
    sealed record Filter(int FirstBin, float[] Weights)
    {
        const float Nyquist = Spectrogram.Rate / 2, Knee = 0.85f * Nyquist;

        /// <summary>Below it there is only the hum of the mains.</summary>
        const float LowestBin = 2;

        /// <summary>No band may fall between two harmonics of the voice, and a child's lie far apart.</summary>
        const float NarrowestSlopeHertz = 110;

        public static Filter Of(int band, float warp)
        {
            float Bin(int edge) => Warped(MelEdge(edge), warp) / Spectrogram.HertzPerBin;
            var slope = NarrowestSlopeHertz * warp * warp / Spectrogram.HertzPerBin;
            var peak = Bin(band + 1);
            var low = Math.Max(Math.Min(Bin(band), peak - slope), LowestBin);
            var high = Math.Max(Bin(band + 2), peak + slope);
            var first = (int)low + 1;
            float[] triangle = [.. Enumerable.Range(first, (int)high - first + 1)
                .Select(bin => Math.Min((bin - low) / (peak - low), (high - bin) / (high - peak)))];
            var area = triangle.Sum();
            return new(first, Array.ConvertAll(triangle, weight => weight / area));
        }

        public float Power(float[] spectrum)
        {
            var power = 0f;
            for (var i = 0; i < Weights.Length; i++)
                power += Weights[i] * spectrum[FirstBin + i];
            return power;
        }

        /// <summary>The bands are evenly spaced on the mel scale: narrow at low frequencies, as in the ear.</summary>
        static float MelEdge(int edge) =>
            (700 + LowestHertz) * MathF.Pow((700 + HighestHertz) / (700 + LowestHertz), edge / (Bands + 1f)) - 700;

        /// <summary>Above the knee the bands are squeezed, so that none leaves the spectrum.</summary>
        static float Warped(float hertz, float warp) => hertz * warp <= Knee
            ? hertz * warp
            : float.Lerp(Knee, Nyquist, (hertz - Knee / warp) / (Nyquist - Knee / warp));
    }
}
