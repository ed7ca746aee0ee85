using System.Runtime.InteropServices;

namespace Pivran.XQ5.BERV09PlugInBulds;

/// <summary>Its velocity is the difference of the two.</summary>
public record struct RopeSegment(Vector2 posNow, Vector2 posOld);

/// <summary>A chain of points in world units, pinned at its head and moved by Verlet steps.</summary>
public sealed class Rope
{
    public const int minSegments = 4, maxSegments = 100;

    const float ropeSegLen = 0.3f, Sag = 0.75f * Clock.FixedStep * 0.05f, MaxSpeed = 5 * ropeSegLen;
    const int FewestPasses = 100, MostPasses = 150, LongestBand = 10;

    static readonly Vector2 Down = new(0, -ropeSegLen);

    readonly List<RopeSegment> ropeSegments = [];
    readonly Vector2 anchor;

    /// <summary>At first it hangs straight down, as short as it can be.</summary>
    public Rope(Vector2 anchor)
    {
        this.anchor = anchor;
        ropeSegments.Add(new(anchor, anchor));
        AdjustRopeLength(anchor);
    }

    public IEnumerable<Vector2> Points => ropeSegments.Select(segment => segment.posNow);
    public int Count => ropeSegments.Count;

    /// <summary>Where the plug sits: an average of the last points, which does not jitter as the very last does.</summary>
    public Vector2 GetStableRopeEndPosition() => 0.6f * Chain[^1].posNow + 0.3f * Chain[^2].posNow + 0.1f * Chain[^3].posNow;

    Span<RopeSegment> Chain => CollectionsMarshal.AsSpan(ropeSegments);

    public void AdjustRopeLength(Vector2 target)
    {
        var wanted = Math.Clamp((int)MathF.Ceiling(Vector2.Distance(anchor, target) / ropeSegLen), minSegments, maxSegments);
        while (Count < wanted) ropeSegments.Add(new(Chain[^1].posNow + Down, Chain[^1].posNow + Down));
        ropeSegments.RemoveRange(wanted, Count - wanted);
    }

    /// <summary>One fixed step, with the tail pulled to the target.</summary>
    public void Simulate(Vector2 target, bool swingsFreely, bool isPlugged)
    {
        if (swingsFreely) Swing();
        else if (isPlugged) Drape(Band(0.3), Band(0.4));
        else Drape(Math.Min(Band(0.2), LongestBand), Math.Min(Band(0.25), LongestBand));

        var tailMoved = Vector2.Distance(Chain[^1].posNow, Chain[^1].posOld);
        var passes = Math.Clamp((int)MathF.Ceiling(10 * tailMoved), FewestPasses, MostPasses);
        for (var pass = 0; pass < passes; pass++) ApplyConstraint(target);
    }

    /// <summary>Drops that many points from the end, and spaces the others evenly.</summary>
    public void Shorten(int points)
    {
        var kept = Math.Max(Count - points, minSegments);
        ropeSegments.RemoveRange(kept, Count - kept);
        var chain = Chain;
        for (var i = 1; i < chain.Length; i++)
            chain[i].posNow = chain[i - 1].posNow + ropeSegLen * Direction(chain[i].posNow - chain[i - 1].posNow);
    }

    /// <summary>True when it already hung straight down, to within a degree.</summary>
    public bool Straighten()
    {
        var wasStraight = true;
        var chain = Chain;
        for (var i = 1; i < chain.Length; i++)
        {
            var direction = Direction(chain[i].posNow - chain[i - 1].posNow);
            if (direction == Vector2.Zero || -direction.Y >= MathF.Cos(float.DegreesToRadians(1))) continue;
            chain[i].posNow = chain[i - 1].posNow + Down;
            wasStraight = false;
        }

        return wasStraight;
    }

    static Vector2 Direction(Vector2 way) => way.Length() > 0.00001f ? Vector2.Normalize(way) : Vector2.Zero;

    int Band(double share) => (int)Math.Ceiling(share * Count);

    void Swing()
    {
        foreach (ref var point in Chain) point = new(2 * point.posNow - point.posOld - new Vector2(0, Sag), point.posNow);
    }

    /// <summary>That many points at each end hang upright, and those between them bend in one wave.</summary>
    void Drape(int headBand, int tailBand)
    {
        var chain = Chain;
        var tailStart = chain.Length - tailBand;
        var wave = tailStart - 1 - headBand;
        for (var i = 1; i < chain.Length - 1; i++)
        {
            var velocity = chain[i].posNow - chain[i].posOld;
            var next = chain[i].posNow + Direction(velocity) * Math.Min(velocity.Length(), MaxSpeed);
            if (i < headBand) next.X = chain[0].posNow.X;
            else if (i >= tailStart) next.X = chain[^1].posNow.X;
            else if (wave != 0) next.Y += MathF.Sin(MathF.Tau * (i - headBand) / wave) * Sag;
            chain[i] = new(next, chain[i].posNow);
        }
    }

    void ApplyConstraint(Vector2 target)
    {
        var chain = Chain;
        chain[0].posNow = anchor;
        chain[^1].posNow = Vector2.Lerp(chain[^1].posNow, target, 0.5f);
        for (var i = 0; i < chain.Length - 1; i++)
        {
            var apart = chain[i].posNow - chain[i + 1].posNow;
            var correction = Direction(apart) * (apart.Length() - ropeSegLen);
            var shareOfUpper = i == 0 ? 0 : 0.5f;
            chain[i].posNow -= correction * shareOfUpper;
            chain[i + 1].posNow += correction * (1 - shareOfUpper);
        }
    }
}
