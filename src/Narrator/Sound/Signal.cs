namespace Pivran.Narrator;

/// <summary>Measures and shapes sound. All is mono, at the rate at which the voice model speaks.</summary>
static class Signal
{
    public const int Rate = 24000;

    /// <summary>The samples of 5 ms, in which loudness is measured.</summary>
    public const int Step = 120;

    /// <summary>A loudness that is pleasant beside music. Single peaks above the knee are rounded, so that none is cut off.</summary>
    const double Loudness = 0.11, Knee = 0.7, Peak = 0.9;

    /// <summary>In hertz. Small loudspeakers drop what lies below, so it does not count for the loudness.</summary>
    const double Bass = 300;

    /// <summary>The mean power of each step.</summary>
    public static double[] Powers(float[] samples)
    {
        var powers = new double[samples.Length / Step];
        for (var at = 0; at < powers.Length * Step; at++) powers[at / Step] += (double)samples[at] * samples[at] / Step;
        return powers;
    }

    /// <summary>Lets the sound begin and end softly: a sudden edge clicks.</summary>
    public static void FadeEnds(float[] samples)
    {
        const int Rise = Step, Fall = 6 * Step;
        for (var at = 0; at < Math.Min(Rise, samples.Length); at++) samples[at] *= (float)at / (Rise - 1);
        for (var at = 0; at < Math.Min(Fall, samples.Length); at++) samples[^(at + 1)] *= (float)at / (Fall - 1);
    }

    /// <summary>Brings every line to the same loudness, measured of what sounds.</summary>
    public static void Level(float[] samples, double volume)
    {
        var powers = Powers(WithoutBass(samples));
        var floor = powers.Max() / 100;
        var gain = Loudness * volume / Math.Sqrt(powers.Where(power => power > floor).Average());
        for (var at = 0; at < samples.Length; at++) samples[at] = (float)Rounded(samples[at] * gain);
    }

    static double Rounded(double sample)
    {
        var over = Math.Abs(sample) - Knee;
        return over <= 0 ? sample : Math.Sign(sample) * (Knee + (Peak - Knee) * Math.Tanh(over / (Peak - Knee)));
    }

    static float[] WithoutBass(float[] samples)
    {
        var keep = Math.Exp(-Math.Tau * Bass / Rate);
        var treble = new float[samples.Length];
        double high = 0, last = 0;
        for (var at = 0; at < samples.Length; at++)
        {
            high = keep * (high + samples[at] - last);
            last = samples[at];
            treble[at] = (float)high;
        }
        return treble;
    }
}
