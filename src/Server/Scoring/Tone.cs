namespace Pivran.Server;

/// <summary>Tells a beep or a whistle from a voice. Both have a pitch, but only the voice has overtones.</summary>
static class Tone
{
    /// <summary>How many bins one frequency covers on either side of its own.</summary>
    const int PeakWidth = 4;

    // As ratios of power: an overtone is not far below the strongest frequency, and well above the room's noise.
    const float BelowPeak = 0.002f, AboveNoise = 15;

    /// <summary>Whether three quarters of the stretch's power lie in frames that hold a single frequency.</summary>
    public static bool Fills(FrameRange range, Spectrogram sound, float[] noise)
    {
        var spectra = sound.Spectra[range.Start..range.End];
        return spectra.Where(spectrum => IsPure(spectrum, noise)).Sum(Enumerable.Max) > 0.75f * spectra.Sum(Enumerable.Max);
    }

    static bool IsPure(float[] spectrum, float[] noise)
    {
        var peak = Array.IndexOf(spectrum, spectrum.Max());
        for (var bin = 0; bin < spectrum.Length; bin++)
        {
            if (Math.Abs(bin - peak) > PeakWidth && spectrum[bin] > Math.Max(BelowPeak * spectrum[peak], AboveNoise * noise[bin]))
                return false;
        }
        return true;
    }
}
