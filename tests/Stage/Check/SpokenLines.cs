namespace Pivran.Testing;

/// <summary>
/// Finds the lines that a game cuts off by itself: they end before their last word is over, though the child has touched nothing
/// for a while. Each game that is played needs a new one.
/// </summary>
sealed class SpokenLines(Action<string> report)
{
    /// <summary>In seconds: after an answer the game goes on, even if the child has tapped the speaker since.</summary>
    const double LongestVerdict = 2.5;

    /// <summary>In seconds: less of a word is hardly missed.</summary>
    const double Audible = 0.15;

    readonly double began = Clock.RealTime;
    double touched = double.NegativeInfinity, end;
    AudioClip? line;

    /// <summary>To be called in every frame.</summary>
    public void Listen()
    {
        var now = Clock.RealTime;
        if (Input.IsFingerActive || !Runtime.IsInFront) touched = now;

        var (earlier, missing) = (line, end - now);
        var sound = SoundManager.Instance;
        line = sound.LastSpoken;
        end = now + sound.SpeechLeft;
        var goesOn = line == earlier && Math.Abs(sound.SpeechLeft - missing) < Audible;
        if (missing < Audible || goesOn || touched > now - LongestVerdict) return;
        report($"At {now - began:0.0} s the line {earlier} is cut off by {(end > now ? line : "the game")}, "
            + $"{missing:0.0} s before it is over.");
    }
}
