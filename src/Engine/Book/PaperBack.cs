using SkiaSharp;

namespace Pivran.Engine;

/// <summary>
/// The lifted part of the page that a <see cref="CurlBook"/> turns: its roll, its back in the graphic's colour, and the
/// shadows that they cast. Its object is a child of the book.
/// </summary>
public sealed class PaperBack : Graphic
{
    /// <summary>The strips that each half of the roll is made of.</summary>
    const int Strips = 10;

    readonly List<SKPoint> points = [];
    readonly List<SKColor> colors = [];
    readonly List<Vector2> outline = [];
    SKVertices? mesh;
    SKPath? edge;
    PaperFold built;

    /// <summary>The paper where it faces away from the light.</summary>
    [Scene] public Color ShadeColor { get; set; } = Color.FromBytes(0xC9, 0xB2, 0x9A);

    [Scene] public Color ShadowColor { get; set; } = Color.FromBytes(0x2B, 0x22, 0x45).WithAlpha(0.5f);

    protected override void Draw(Painter painter)
    {
        if (Owner.GetInParents<CurlBook>() is not { Fold: { } fold } book) return;
        if (mesh is null || fold != built) Build(fold);

        painter.PushWorld();
        painter.Push(book.Owner.LocalToWorld);
        var fade = Color.White.WithAlpha(painter.Tint.A);
        painter.Canvas.DrawVertices(mesh, SKBlendMode.Modulate, painter.Brush(fade));

        // Triangles have hard edges; the line along the paper's cut smooths them.
        var pen = painter.Brush(Color.Lerp(Color, ShadeColor, 0.55f) * fade);
        pen.IsStroke = true;
        pen.StrokeWidth = 0;
        painter.Canvas.DrawPath(edge, pen);
    }

    protected override void OnDestroy() => Release();

    void Build(PaperFold fold)
    {
        Release();
        built = fold;
        points.Clear();
        colors.Clear();
        TraceOutline(fold);

        AddShadowOfRoll(fold);
        var strip = fold.RollLength / (2 * Strips);
        for (var i = 0; i < Strips; i++) AddPaper(fold, i * strip, (i + 1) * strip, isBack: false);
        AddShadowAroundOutline(fold);
        for (var i = Strips; i < 2 * Strips; i++) AddPaper(fold, i * strip, (i + 1) * strip, isBack: true);
        AddPaper(fold, fold.RollLength, float.MaxValue, isBack: true);
        mesh = SKVertices.CreateCopy(SKVertexMode.Triangles, [.. points], [.. colors]);

        using var path = new SKPathBuilder();
        path.AddPoly([.. outline.Select(point => point.ToSkia())], close: true);
        edge = path.Detach();
    }

    void Release()
    {
        mesh?.Dispose();
        edge?.Dispose();
        (mesh, edge) = (null, null);
    }

    /// <summary>The edge of what shows of the back. It runs with the clock, since the paper is turned over.</summary>
    void TraceOutline(PaperFold fold)
    {
        outline.Clear();
        var corners = fold.Strip(fold.RollLength / 2, float.MaxValue, stackalloc Vector2[6]);
        for (var i = 0; i < corners.Length; i++)
        {
            var (from, to) = (corners[i], corners[(i + 1) % corners.Length]);
            var (start, end) = (fold.Beyond(from), fold.Beyond(to));
            Add(from);
            for (var step = 1; step <= Strips; step++)
            {
                var bend = fold.RollLength / (2 * Strips) * (start < end ? Strips + step : 2 * Strips + 1 - step);
                if ((bend - start) * (bend - end) < 0) Add(Vector2.Lerp(from, to, (bend - start) / (end - start)));
            }
        }

        void Add(Vector2 flat)
        {
            var seen = fold.Project(flat);
            if (outline.Count == 0 || Vector2.Distance(seen, outline[^1]) > 0.01f) outline.Add(seen);
        }
    }

    void AddPaper(PaperFold fold, float from, float to, bool isBack)
    {
        var corners = fold.Strip(from, to, stackalloc Vector2[6]);
        for (var i = 2; i < corners.Length; i++)
        {
            foreach (var corner in (ReadOnlySpan<Vector2>)[corners[0], corners[i - 1], corners[i]])
                AddVertex(fold.Project(corner), isBack ? Lit(fold, corner) : Color.Lerp(Color, ShadeColor, 0.8f));
        }
    }

    /// <summary>Dark where the roll falls away, bright on its crest, and a little dimmer towards the paper's far end.</summary>
    Color Lit(PaperFold fold, Vector2 flat)
    {
        var fromCrest = (MathF.PI - fold.AngleAt(flat)) / (MathF.PI / 2);
        var sunk = MathF.Max(0, fold.Beyond(flat) - fold.RollLength) / fold.Page.Width;
        var paper = Color.Lerp(Color, ShadeColor, MathF.Pow(fromCrest, 2.2f) + 0.3f * sunk);
        return Color.Lerp(paper, Color.White, MathF.Max(0, 0.7f - 2.5f * MathF.Abs(fromCrest - 0.28f)));
    }

    /// <summary>On the page that is being uncovered, fading with the distance from the roll.</summary>
    void AddShadowOfRoll(PaperFold fold)
    {
        const int Bands = 6;

        var reach = 4.5f * fold.Radius;
        Span<Vector2> room = stackalloc Vector2[6];
        for (var band = 0; band < Bands; band++)
        {
            var corners = fold.Strip(reach * band / Bands, reach * (band + 1) / Bands, room);
            for (var i = 2; i < corners.Length; i++)
            {
                foreach (var corner in (ReadOnlySpan<Vector2>)[corners[0], corners[i - 1], corners[i]])
                {
                    var left = 1 - fold.Beyond(corner) / reach;
                    AddVertex(corner, ShadowColor.WithAlpha(ShadowColor.A * left * left));
                }
            }
        }
    }

    /// <summary>The soft rim that lifts the turned part off what lies beneath it.</summary>
    void AddShadowAroundOutline(PaperFold fold)
    {
        var width = 4 + 0.55f * fold.Radius;
        var (dark, middle, clear) = (ShadowColor.WithAlpha(ShadowColor.A * 0.62f), ShadowColor.WithAlpha(ShadowColor.A * 0.18f),
            ShadowColor.WithAlpha(0));
        for (var i = 0; i < outline.Count; i++)
        {
            var (point, next, after) = (outline[i], outline[(i + 1) % outline.Count], outline[(i + 2) % outline.Count]);
            var (away, awayNext) = (Away(point, next), Away(next, after));
            AddRim(point, away, next, away);

            // Around a corner the rim fans out.
            var halfway = away + awayNext;
            if (halfway.LengthSquared() < 0.01f || away.X * awayNext.Y > away.Y * awayNext.X) continue;
            AddRim(next, away, next, Vector2.Normalize(halfway));
            AddRim(next, Vector2.Normalize(halfway), next, awayNext);
        }

        static Vector2 Away(Vector2 from, Vector2 to) =>
            from == to ? Vector2.Zero : Vector2.Normalize(new Vector2(from.Y - to.Y, to.X - from.X));

        void AddRim(Vector2 one, Vector2 awayOne, Vector2 other, Vector2 awayOther)
        {
            var (middleOne, middleOther) = (one + awayOne * width * 0.4f, other + awayOther * width * 0.4f);
            AddBand(one, other, dark, middleOne, middleOther, middle);
            AddBand(middleOne, middleOther, middle, one + awayOne * width, other + awayOther * width, clear);
        }
    }

    void AddBand(Vector2 innerOne, Vector2 innerOther, Color inner, Vector2 outerOne, Vector2 outerOther, Color outer)
    {
        AddVertex(innerOne, inner);
        AddVertex(innerOther, inner);
        AddVertex(outerOne, outer);
        AddVertex(innerOther, inner);
        AddVertex(outerOther, outer);
        AddVertex(outerOne, outer);
    }

    void AddVertex(Vector2 point, Color color)
    {
        points.Add(point.ToSkia());
        colors.Add(color.ToSkia());
    }
}
