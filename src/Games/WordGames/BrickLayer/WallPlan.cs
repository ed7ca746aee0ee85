namespace Pivran.PivranGo.BERS01BrickLayer;

/// <summary>A text on the wall: some of the sentence's words, across some bricks.</summary>
public sealed record BrickRun(List<string> Words, int FirstBrick, int BrickCount, bool IsGap = false);

/// <summary>Shares a layer's bricks among the words of a sentence.</summary>
public static class WallPlan
{
    /// <summary>
    /// One word on each brick, centred. Where the bricks are too few, the words on either side of the gap become one text, and
    /// the two texts share the bricks by their lengths.
    /// </summary>
    public static List<BrickRun> Of(List<string> words, int gap, int bricks)
    {
        if (words.Count <= bricks)
            return [.. words.Select((word, index) => new BrickRun([word], (bricks - words.Count) / 2 + index, 1, index == gap))];

        var left = words[..gap];
        var right = words[(gap + 1)..];
        var ratio = (float)string.Join(' ', left).Length / string.Join(' ', right).Length;
        var shared = bricks - 1;
        var onRight = Math.Clamp((int)(shared / (ratio + 1)), Math.Min(1, right.Count), shared - Math.Min(1, left.Count));
        var onLeft = shared - onRight;
        BrickRun[] runs = [new(left, 0, onLeft), new([words[gap]], onLeft, 1, IsGap: true), new(right, onLeft + 1, onRight)];
        return [.. runs.Where(run => run.Words.Count > 0)];
    }
}
