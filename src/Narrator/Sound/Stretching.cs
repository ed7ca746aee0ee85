namespace Pivran.Narrator;

/// <summary>
/// Makes a sound longer without changing its pitch: pieces of it are laid over each other, each taken from near its place, where it
/// goes on best from the one before.
/// </summary>
static class Stretching
{
    /// <summary>In samples: pieces of 40 ms, taken from at most 12.5 ms before or after their place.</summary>
    const int Piece = 960, Half = Piece / 2, Reach = 300;

    static readonly float[] Window = [.. Enumerable.Range(0, Piece).Select(at => 0.5f - 0.5f * MathF.Cos(MathF.Tau * at / Piece))];

    public static float[] Stretch(float[] samples, double factor) => StretchStart(samples, factor, samples.Length);

    /// <summary>What lies after that many samples keeps its length.</summary>
    public static float[] StretchStart(float[] samples, double factor, int start)
    {
        if (samples.Length < Piece)
            throw new Mistake("This piece of the word is too short to be held. Keep more of it with from= and to=, or lower speed=.");

        var added = start * (factor - 1);
        var result = new float[(int)(samples.Length + added)];
        var from = 0;
        for (var to = 0; to < result.Length - Half; to += Half)
        {
            if (to > 0)
                from = BestNear(samples, Math.Max(to / factor, to - added), samples.AsSpan(from + Half, Half));
            for (var at = 0; at < Math.Min(Piece, result.Length - to); at++) result[to + at] += samples[from + at] * Window[at];
        }
        return result;
    }

    /// <summary>The place near that one at which the samples are most like those that should come next.</summary>
    static int BestNear(float[] samples, double place, ReadOnlySpan<float> next)
    {
        var last = samples.Length - Piece;
        var (best, likest) = (0, double.NegativeInfinity);
        for (var from = (int)Math.Clamp(place - Reach, 0, last); from <= (int)Math.Clamp(place + Reach, 0, last); from++)
        {
            float product = 0, power = 0;
            for (var at = 0; at < Half; at++)
            {
                product += samples[from + at] * next[at];
                power += samples[from + at] * samples[from + at];
            }

            var likeness = product / Math.Sqrt(power + 1e-6);
            if (likeness > likest)
                (best, likest) = (from, likeness);
        }
        return best;
    }
}
