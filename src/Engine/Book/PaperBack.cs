using System.Diagnostics.CodeAnalysis;
using SkiaSharp;

namespace Pivran.Engine;

/// <summary>
/// The lifted part of the page that a <see cref="CurlBook"/> turns: its roll, its back in the graphic's colour, and the
/// shadows that they cast. Its object is a child of the book.
/// </summary>
public sealed class PaperBack : Graphic
{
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
        if (mesh is null || edge is null || fold != built) Build(fold);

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

    [MemberNotNull(nameof(mesh), nameof(edge))]
    void Build(PaperFold fold)
    {
        Release();
        built = fold;
        points.Clear();
        colors.Clear();
        fold.Trace(fold.RollLength / 2, float.MaxValue, outline);

        AddShadowOfRoll(fold);
        AddShadowAroundOutline(fold);
        var strip = fold.RollLength / (2 * PaperFold.Strips);
        for (var i = PaperFold.Strips; i < 2 * PaperFold.Strips; i++) AddPaper(fold, i * strip, (i + 1) * strip);
        AddPaper(fold, fold.RollLength, float.MaxValue);
        mesh = SKVertices.CreateCopy(SKVertexMode.Triangles, [.. points], [.. colors]);

        using var path = new SKPathBuilder();
        path.AddPoly([.. outline.Select(point => point.ToSkia())], close: true);
        edge = path.Detach();
    }

    void Release()
    {
        mesh?.Dispose();
        edge?.Dispose();
        mesh = null;
        edge = null;
    }

    void AddPaper(PaperFold fold, float from, float to)
    {
        var corners = fold.Strip(from, to, stackalloc Vector2[6]);
        for (var i = 2; i < corners.Length; i++)
        {
            foreach (var corner in (ReadOnlySpan<Vector2>)[corners[0], corners[i - 1], corners[i]])
                AddVertex(fold.Project(corner), Lit(fold, corner));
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

    /// <summary>Deepens inside the roll, and fades out over the page that is being uncovered.</summary>
    void AddShadowOfRoll(PaperFold fold)
    {
        const int Bands = 9;

        var width = fold.Radius / 2;
        Span<Vector2> room = stackalloc Vector2[6];
        for (var band = 0; band < Bands; band++)
        {
            var corners = fold.Strip(band * width, (band + 1) * width, room);
            for (var i = 2; i < corners.Length; i++)
            {
                foreach (var corner in (ReadOnlySpan<Vector2>)[corners[0], corners[i - 1], corners[i]])
                {
                    var radii = fold.Beyond(corner) / fold.Radius;
                    var depth = radii <= 1 ? radii : MathF.Pow((Bands / 2f - radii) / (Bands / 2f - 1), 2);
                    AddVertex(corner, ShadowColor.WithAlpha(ShadowColor.A * depth));
                }
            }
        }
    }

    /// <summary>The soft rim that lifts the back off what lies beneath. Turned over, its outline runs with the clock.</summary>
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
