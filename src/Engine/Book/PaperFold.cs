namespace Pivran.Engine;

/// <summary>
/// The shape of a page that is bound at its left edge and held by its bottom right corner. The paper lies flat up to a line,
/// rolls around a cylinder there, and lies on top of itself beyond it, back upwards.
/// </summary>
readonly record struct PaperFold(Rect Page, Vector2 Origin, Vector2 Outward, float Radius)
{
    /// <summary>The flat strips that stand in for each half of the roll.</summary>
    public const int Strips = 10;

    /// <summary>The thickest roll, as a share of the page's height.</summary>
    const float WidestRadius = 0.1f;

    /// <summary>How far above the book the eye is, in page heights: raised paper is nearer and looks larger.</summary>
    const float EyeHeight = 2.6f;

    /// <summary>The length of paper that goes around the roll.</summary>
    public float RollLength => MathF.PI * Radius;

    /// <summary>The fold that brings the corner as near to a point as the binding allows; none if it lies flat.</summary>
    public static PaperFold? Towards(Rect page, Vector2 point)
    {
        var (foot, head, rest) = (page.Min, new Vector2(page.Left, page.Top), new Vector2(page.Right, page.Bottom));
        var corner = Within(Within(point, foot, page.Width), head, page.Size.Length());
        var pulled = Vector2.Distance(corner, rest);
        if (pulled < 1) return null;

        // The roll takes up paper, and must not take it from the binding.
        var outward = (rest - corner) / pulled;
        var crease = (rest + corner) / 2;
        var slack = MathF.Min(Vector2.Dot(crease - foot, outward), Vector2.Dot(crease - head, outward));
        var radius = MathF.Max(0.5f, MathF.Min(page.Height * WidestRadius, MathF.Min(pulled / 5, slack / 2)));
        return new PaperFold(page, crease - outward * (MathF.PI * radius / 2), outward, radius);
    }

    /// <summary>How far beyond the line where the paper leaves the book a point of the flat page lies.</summary>
    public float Beyond(Vector2 point) => Vector2.Dot(point - Origin, Outward);

    /// <summary>How far the paper has turned there: 0 is face up, pi is back up.</summary>
    public float AngleAt(Vector2 point) => Math.Clamp(Beyond(point) / Radius, 0, MathF.PI);

    /// <summary>Where a point of the flat page is seen.</summary>
    public Vector2 Project(Vector2 point)
    {
        var beyond = Beyond(point);
        if (beyond <= 0) return point;

        var angle = AngleAt(point);
        var across = beyond < RollLength ? Radius * MathF.Sin(angle) : RollLength - beyond;
        var nearness = Radius * (1 - MathF.Cos(angle)) / (Page.Height * EyeHeight);
        var along = new Vector2(-Outward.Y, Outward.X);
        return point + Outward * (across - beyond) + along * (Vector2.Dot(point - Page.Center, along) * nearness);
    }

    /// <summary>The corners, against the clock, of the strip of the flat page between two distances beyond the line.</summary>
    /// <param name="into">Room for six corners.</param>
    public Span<Vector2> Strip(float from, float to, Span<Vector2> into)
    {
        ReadOnlySpan<Vector2> whole = [Page.Min, new(Page.Right, Page.Bottom), Page.Max, new(Page.Left, Page.Top)];
        Span<Vector2> rest = stackalloc Vector2[6];
        var count = Cut(whole, from, side: 1, rest);
        return into[..Cut(rest[..count], to, side: -1, into)];
    }

    /// <summary>Fills a list with the edge of such a strip as it is seen, bent where it goes around the roll.</summary>
    public void Trace(float from, float to, List<Vector2> outline)
    {
        outline.Clear();
        var corners = Strip(from, to, stackalloc Vector2[6]);
        for (var i = 0; i < corners.Length; i++)
        {
            var (point, next) = (corners[i], corners[(i + 1) % corners.Length]);
            var (start, end) = (Beyond(point), Beyond(next));
            Add(Project(point));
            for (var step = 0; step <= 2 * Strips; step++)
            {
                var bend = RollLength / (2 * Strips) * (start < end ? step : 2 * Strips - step);
                if ((bend - start) * (bend - end) < 0) Add(Project(Vector2.Lerp(point, next, (bend - start) / (end - start))));
            }
        }

        void Add(Vector2 seen)
        {
            if (outline.Count == 0 || Vector2.Distance(seen, outline[^1]) > 0.01f) outline.Add(seen);
        }
    }

    static Vector2 Within(Vector2 point, Vector2 centre, float reach)
    {
        var distance = Vector2.Distance(point, centre);
        return distance <= reach ? point : Vector2.Lerp(centre, point, reach / distance);
    }

    /// <summary>Keeps the part of a convex outline on one side of a distance, and tells how many corners it has.</summary>
    int Cut(ReadOnlySpan<Vector2> outline, float distance, int side, Span<Vector2> into)
    {
        var count = 0;
        for (var i = 0; i < outline.Length; i++)
        {
            var (point, next) = (outline[i], outline[(i + 1) % outline.Length]);
            var (here, there) = (side * (Beyond(point) - distance), side * (Beyond(next) - distance));
            if (here >= 0 && count < into.Length) into[count++] = point;
            if (here * there < 0 && count < into.Length) into[count++] = Vector2.Lerp(point, next, here / (here - there));
        }

        return count;
    }
}
