namespace Pivran.Engine;

/// <summary>A number over the course of a movement, from its start (0) to its end (1).</summary>
public abstract class Curve
{
    public abstract float At(float share);
}

/// <summary>A sine that swings a whole number of times, so that it loops without a seam.</summary>
sealed class WaveCurve(float strength, float times, float lag, float middle) : Curve
{
    public override float At(float share) => middle + strength * MathF.Sin((share * times - lag) * MathF.Tau);
}

enum Pace { Smooth, Linear, In, Out, Hold }

/// <summary>A value at a share of the movement, and the pace at which it is approached.</summary>
readonly record struct CurveKey(float Share, float Value, Pace Pace);

sealed class KeyedCurve(CurveKey[] keys) : Curve
{
    public override float At(float share)
    {
        var next = 0;
        while (next < keys.Length && keys[next].Share <= share)
            next++;
        if (next == 0 || next == keys.Length)
            return keys[Math.Max(0, next - 1)].Value;

        var (from, to) = (keys[next - 1], keys[next]);
        var span = to.Share - from.Share;
        var t = (share - from.Share) / span;
        var eased = to.Pace switch
        {
            Pace.Linear => t,
            Pace.In => t * t,
            Pace.Out => t * (2 - t),
            Pace.Hold => 0,
            _ => t * t * (3 - 2 * t),
        };
        var carry = to.Pace == Pace.Smooth ? span * t * (1 - t) * (Slope(next - 1) * (1 - t) - Slope(next) * t) : 0;
        return from.Value + (to.Value - from.Value) * eased + carry;
    }

    /// <summary>
    /// Keeps the speed through a key on the way and rests at a turning point: the curve never overshoots a key.
    /// </summary>
    float Slope(int key)
    {
        if (key == 0 || key == keys.Length - 1)
            return 0;
        var before = (keys[key].Value - keys[key - 1].Value) / (keys[key].Share - keys[key - 1].Share);
        var after = (keys[key + 1].Value - keys[key].Value) / (keys[key + 1].Share - keys[key].Share);
        return before * after > 0 && float.IsFinite(before * after) ? 2 * before * after / (before + after) : 0;
    }
}
