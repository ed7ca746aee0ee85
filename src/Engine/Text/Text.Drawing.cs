/*
 * Paints the laid-out glyphs, with the outline as a pass of its own below the fill. Untouched text
 * goes out as blobs grouped by colour, which BuildRuns makes when first needed and DropRuns
 * discards for a new layout. Pushed text goes through DrawGlyph, which maps each glyph onto its
 * character's corners and blends their colours where they differ.
 */
using SkiaSharp;

namespace Pivran.Engine;

// An untouched text is drawn in a few runs; one whose characters were pushed, glyph by glyph.
public sealed partial class Text
{
    static readonly Matrix3x2 Flip = Matrix3x2.CreateScale(1, -1);

    List<(SKTextBlob Blob, Color? Color)>? runs;
    Kept<(Rect, Color, Color, bool), SKShader>[] blends = [];

    protected override void Draw(Painter painter)
    {
        // Read before edited is tested: Current may lay out again, which drops the runs and resets
        // edited.
        var current = Current;
        if (OutlineWidth > 0) Draw(painter, current, outline: true);
        Draw(painter, current, outline: false);
    }

    void Draw(Painter painter, TextLayout current, bool outline)
    {
        if (edited)
        {
            for (var i = 0; i < current.Glyphs.Count; i++) DrawGlyph(painter, current, i, outline);
            return;
        }

        painter.Push(Flip);
        foreach (var (blob, tagged) in runs ??= BuildRuns(current))
        {
            // Glyphs without a colour tag get their colour only here, so a new text colour needs
            // no new blobs.
            var color = tagged ?? OpaqueColor;
            if (color.A > 0) painter.Canvas.DrawText(blob, Ink(painter, color, outline, unit: 1));
        }

        painter.Pop();
    }

    void DrawGlyph(Painter painter, TextLayout current, int index, bool outline)
    {
        var (glyph, origin, size) = current.Glyphs[index];
        var character = current.Characters[glyph.Character];
        var box = character.Box;
        var corners = character.Corners;
        var colors = character.Colors;
        var strongest = MathF.Max(MathF.Max(colors[0].A, colors[1].A), MathF.Max(colors[2].A, colors[3].A));
        // Besides sparing invisible glyphs, this keeps the division by the box width from meeting
        // zero.
        if (strongest <= 0 || box.Width <= 0) return;

        // From the glyph's own space to its place in the box, and from the box to the corners.
        var unit = size / Typeface.BlobSize;
        // Three corners fix a parallelogram; the top right one is not read. Untouched corners give
        // (1, 0) and (0, 1).
        var (across, up) = ((corners[3] - corners[0]) / box.Width, (corners[1] - corners[0]) / box.Height);
        var inBox = new Matrix3x2(unit, 0, 0, -unit, origin.X - box.Left, origin.Y - box.Bottom);
        painter.Push(inBox * new Matrix3x2(Tidy(across.X), across.Y, up.X, Tidy(up.Y), corners[0].X, corners[0].Y));

        var plain = outline || (colors[0] == colors[1] && colors[0] == colors[2] && colors[0] == colors[3]);
        if (!plain && blends.Length < current.Glyphs.Count) Array.Resize(ref blends, current.Glyphs.Count);
        var aroundGlyph = new Rect((box.Min - origin) / unit, box.Size / unit);
        var ink = plain
            ? Ink(painter, colors[0].WithAlpha(strongest), outline, unit)
            : painter.Brush(Color.White.WithAlpha(painter.Tint.A), Blend(index, colors, aroundGlyph));
        painter.Canvas.DrawText(glyph.Face.GlyphBlob(glyph.Id), ink);
        painter.Pop();
    }

    /// <summary>Rounding errors must not make every glyph a size of its own in the glyph cache.</summary>
    static float Tidy(float scale) => MathF.Round(scale, 3);

    /// <summary>The corner colours as a gradient along the axis on which they differ more.</summary>
    SKShader Blend(int index, Color[] colors, Rect box)
    {
        // Four colours become two. With a red left and a blue right side, the left-right
        // difference wins and each end is the mean of its side; a tie goes sideways.
        var sideways = Difference(colors[0], colors[3]) >= Difference(colors[0], colors[1]);
        var from = Color.Lerp(colors[0], colors[sideways ? 1 : 3], 0.5f);
        var to = Color.Lerp(colors[2], colors[sideways ? 3 : 1], 0.5f);
        return blends[index].For((box, from, to, sideways), Gradient);

        static float Difference(Color one, Color other) =>
            new Vector4(one.R - other.R, one.G - other.G, one.B - other.B, one.A - other.A).Length();

        static SKShader Gradient((Rect Box, Color From, Color To, bool Sideways) of) => SKShader.CreateLinearGradient(
            new(of.Box.Left, -of.Box.Bottom), of.Sideways ? new(of.Box.Right, -of.Box.Bottom) : new(of.Box.Left, -of.Box.Top),
            [of.From.ToSkia(), of.To.ToSkia()], SKShaderTileMode.Clamp);
    }

    SKPaint Ink(Painter painter, Color color, bool outline, float unit)
    {
        var alpha = color.A * painter.Tint.A;
        if (!outline) return painter.Brush(color.WithAlpha(alpha));
        var pen = painter.Brush(OutlineColor.WithAlpha(OutlineColor.A * alpha));
        pen.IsStroke = true;
        // Half of a stroke lies inside the letter, hence the doubling; dividing by unit cancels
        // the matrix's scaling. A width of 3 at unit 0.5 gives 12, drawn as 6, with 3 outside.
        pen.StrokeWidth = 2 * OutlineWidth / unit;
        pen.StrokeJoin = SKStrokeJoin.Round;
        return pen;
    }

    static List<(SKTextBlob, Color?)> BuildRuns(TextLayout layout)
    {
        List<(SKTextBlob, Color?)> built = [];
        using var builder = new SKTextBlobBuilder();
        foreach (var ofColor in layout.Glyphs.GroupBy(placed => layout.Shaped.Styles[placed.Glyph.Character].Color))
        {
            // Skia's y points down, so the origins are negated here and Flip turns the whole back
            // when drawing.
            foreach (var run in ofColor.GroupBy(placed => (placed.Glyph.Face, placed.Size)))
                builder.AddPositionedRun([.. run.Select(placed => placed.Glyph.Id)], run.Key.Face.At(run.Key.Size),
                    [.. run.Select(placed => new SKPoint(placed.Origin.X, -placed.Origin.Y))]);
            // Build also empties the builder, so the next colour starts afresh.
            if (builder.Build() is { } blob) built.Add((blob, ofColor.Key));
        }

        return built;
    }

    /// <summary>
    /// Blobs have glyph positions baked in, so NewLayout calls this first; a mere recolouring keeps
    /// them.
    /// </summary>
    void DropRuns()
    {
        runs?.ForEach(run => run.Blob.Dispose());
        runs = null;
    }
}
