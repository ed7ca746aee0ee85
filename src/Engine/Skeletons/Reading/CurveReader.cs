namespace Pivran.Engine;

/// <summary>Reads the rest of a line as a curve: <c>0 0.2:40 in 0</c> or <c>wave 8 times 2 lag 10%</c>.</summary>
static class CurveReader
{
    /// <param name="rest">The value around which a wave swings unless it names another.</param>
    /// <param name="whole">What 100% is for a value.</param>
    public static Curve Read(SkeletonLine line, float seconds, float rest, float whole = 1)
    {
        if (!line.Takes("wave"))
            return Keys(line, seconds, word => line.Number(word, whole), paced: true);

        var strength = line.Number(line.Word("the wave's strength"), whole);
        var times = line.Takes("times") ? line.Number() : 1;
        var lag = line.Takes("lag") ? line.Number() : 0;
        var middle = line.Takes("around") ? line.Number(line.Word("a number"), whole) : rest;
        line.End();
        return new WaveCurve(strength, times, lag, middle);
    }

    /// <summary>Keys whose values are words, each of which holds until the next.</summary>
    public static Curve ReadSteps(SkeletonLine line, float seconds, Func<string, float> value) =>
        Keys(line, seconds, value, paced: false);

    /// <summary>A time in seconds or percent, as a share of the movement.</summary>
    public static float Share(SkeletonLine line, string time, float seconds)
    {
        var share = time.EndsWith('%') ? line.Number(time) : line.Number(time) / Math.Max(seconds, 1e-6f);
        return share is >= 0 and <= 1 ? share : throw line.Error($"The time {time} lies outside the animation.");
    }

    static KeyedCurve Keys(SkeletonLine line, float seconds, Func<string, float> value, bool paced)
    {
        var keys = new List<CurveKey>();
        var pace = paced ? Pace.Smooth : Pace.Hold;
        while (line.HasMore || keys.Count == 0)
        {
            var word = line.Word("a value");
            if (paced && word.All(char.IsLetter))
                pace = line.OneOf<Pace>(word, "pace");
            else if (word.Split(':') is [var time, var text])
                keys.Add(new(Share(line, time, seconds), value(text), pace));
            else
                keys.Add(new(keys.Count == 0 ? 0 : float.NaN, value(word), pace));
        }
        SpreadUntimed(keys, paced);
        return keys.Zip(keys.Skip(1)).All(pair => pair.First.Share <= pair.Second.Share)
            ? new([.. keys])
            : throw line.Error("The keys are not in the order of time.");
    }

    /// <summary>Keys without a time share the room between their timed neighbours. A last look needs room of its own.</summary>
    static void SpreadUntimed(List<CurveKey> keys, bool lastLiesAtEnd)
    {
        for (var i = 1; i < keys.Count; i++)
        {
            if (!float.IsNaN(keys[i].Share))
                continue;
            var timed = keys.FindIndex(i, key => !float.IsNaN(key.Share));
            var (end, share) = timed < 0 ? (keys.Count - (lastLiesAtEnd ? 1 : 0), 1) : (timed, keys[timed].Share);
            var before = keys[i - 1].Share;
            keys[i] = keys[i] with { Share = i == end ? share : before + (share - before) / (end - i + 1) };
        }
    }
}
