/*
 * Sends drawing to a Skia canvas or, when noting, reduces it to hashes and pixel areas for
 * ScreenChanges. DrawOn and NoteIn choose the target and each drops the other, so at most one is
 * set; before either, drawing calls do nothing. SetMatrix has to come before the calls it applies
 * to, because its matrix goes into their hashes and areas.
 */
using SkiaSharp;
using SkiaSharp.Skottie;

namespace Pivran.Engine;

/// <summary>
/// What graphics draw on: a Skia canvas, or a list of notes that tells whether the screen has to be drawn again.
/// Each method does what Skia's method of the same name does.
/// </summary>
public sealed class DrawingCanvas
{
    SKCanvas? skia;
    ScreenChanges? notes;
    Matrix3x2 toPixels;

    internal DrawingCanvas() { }

    /// <summary>Takes what is drawn, in place of Skia.</summary>
    internal ScreenChanges? Notes => notes;

    /// <summary>
    /// While noting this gives 0 and RestoreToCount does nothing, so callers can pair the two in
    /// either mode.
    /// </summary>
    public int Save() => skia?.Save() ?? 0;

    public void Restore() => skia?.Restore();

    public void RestoreToCount(int count) => skia?.RestoreToCount(count);

    public void SaveLayer() => skia?.SaveLayer();

    public void SaveLayer(SKPaint paint)
    {
        skia?.SaveLayer(paint);
        notes?.Add(Look(paint));
    }

    public void SaveLayer(SKRect limit, SKPaint paint)
    {
        skia?.SaveLayer(limit, paint);
        notes?.Add(Look(paint));
    }

    /// <summary>
    /// A clip paints nothing, so it adds a hash without an area. The matrix is hashed here because
    /// there is no paint for Look to bring it in with.
    /// </summary>
    public void ClipRect(SKRect area, bool antialias = false)
    {
        skia?.ClipRect(area, antialias: antialias);
        notes?.Add(HashCode.Combine(toPixels, area));
    }

    public void ClipRoundRect(SKRoundRect area, bool antialias = false)
    {
        skia?.ClipRoundRect(area, antialias: antialias);
        notes?.Add(HashCode.Combine(toPixels, Shape(area)));
    }

    /// <summary>
    /// SKPath hashes by object, not by outline: pass the same one while the shape stays, as Image
    /// does with its kept wedge, or each pass gives a new hash.
    /// </summary>
    public void ClipPath(SKPath path, bool antialias = false)
    {
        skia?.ClipPath(path, antialias: antialias);
        notes?.Add(HashCode.Combine(toPixels, path));
    }

    public void DrawRect(SKRect area, SKPaint paint)
    {
        skia?.DrawRect(area, paint);
        notes?.Add(HashCode.Combine(area, Look(paint)), PixelsOf(area, paint));
    }

    public void DrawRoundRect(SKRoundRect area, SKPaint paint)
    {
        skia?.DrawRoundRect(area, paint);
        notes?.Add(HashCode.Combine(Shape(area), Look(paint)), PixelsOf(area.Rect, paint));
    }

    public void DrawRoundRect(SKRect area, float radius, SKPaint paint)
    {
        skia?.DrawRoundRect(area, radius, radius, paint);
        notes?.Add(HashCode.Combine(area, radius, Look(paint)), PixelsOf(area, paint));
    }

    public void DrawCircle(SKPoint center, float radius, SKPaint paint)
    {
        skia?.DrawCircle(center, radius, paint);
        notes?.Add(HashCode.Combine(center, radius, Look(paint)),
            PixelsOf(new(center.X - radius, center.Y - radius, center.X + radius, center.Y + radius), paint));
    }

    public void DrawPath(SKPath path, SKPaint paint)
    {
        skia?.DrawPath(path, paint);
        notes?.Add(HashCode.Combine(path, Look(paint)), PixelsOf(path.Bounds, paint));
    }

    public void DrawPaint(SKPaint paint)
    {
        skia?.DrawPaint(paint);
        notes?.Add(Look(paint), ScreenChanges.Everywhere);
    }

    public void DrawVertices(SKVertices vertices, SKBlendMode mode, SKPaint paint)
    {
        skia?.DrawVertices(vertices, mode, paint);
        notes?.Add(HashCode.Combine(vertices, mode, Look(paint)), ScreenChanges.Everywhere);
    }

    /// <summary>
    /// Drawn at the origin, so the blob's own bounds are already the box in local units.
    /// </summary>
    public void DrawText(SKTextBlob text, SKPaint paint)
    {
        skia?.DrawText(text, 0, 0, paint);
        notes?.Add(HashCode.Combine(text, Look(paint)), PixelsOf(text.Bounds, paint));
    }

    public void DrawImage(SKImage image, SKPoint place, SKSamplingOptions sampling, SKPaint paint)
    {
        skia?.DrawImage(image, place, sampling, paint);
        notes?.Add(HashCode.Combine(image.UniqueId, place, Look(paint)),
            PixelsOf(SKRect.Create(place, new SKSize(image.Width, image.Height)), paint));
    }

    public void DrawImageNinePatch(SKImage image, SKRectI center, SKRect area, SKPaint paint)
    {
        skia?.DrawImageNinePatch(image, center, area, SKFilterMode.Linear, paint);
        notes?.Add(HashCode.Combine(image.UniqueId, center, area, Look(paint)), PixelsOf(area, paint));
    }

    /// <summary>
    /// The frame number stands for the picture in the hash, so noting needs no seek or render.
    /// </summary>
    public void DrawFrame(Animation clip, int frame, SKRect area)
    {
        if (skia is not null)
        {
            clip.SeekFrame(frame);
            clip.Render(skia, area, AnimationRenderFlags.SkipTopLevelIsolation);
        }

        notes?.Add(HashCode.Combine(clip, frame, area, toPixels), PixelsOf(area));
    }

    internal void Clear(Color color)
    {
        skia?.Clear(color.ToSkia());
        notes?.Add(color.GetHashCode(), ScreenChanges.Everywhere);
    }

    internal void DrawOn(SKCanvas canvas)
    {
        skia = canvas;
        notes = null;
    }

    internal void NoteIn(ScreenChanges changes)
    {
        skia = null;
        notes = changes;
    }

    /// <summary>
    /// Replaces the matrix instead of multiplying it. Restore leaves toPixels as it is, so set the
    /// matrix again if a restore should change it.
    /// </summary>
    internal void SetMatrix(Matrix3x2 matrix)
    {
        toPixels = matrix;
        skia?.SetMatrix(matrix.ToSkia());
    }

    static (SKRect, SKPoint) Shape(SKRoundRect area) => (area.Rect, area.GetRadii(SKRoundRectCorner.UpperLeft));

    /// <summary>
    /// The painter reuses one paint, so its values are hashed rather than the object. Shader and
    /// filter count by object and must be kept between passes to look unchanged. A paint property
    /// missing here does not affect the hash.
    /// </summary>
    int Look(SKPaint paint) => HashCode.Combine(
        toPixels, (uint)paint.Color, paint.IsStroke, paint.StrokeWidth, paint.BlendMode, paint.Shader, paint.ColorFilter);

    /// <summary>
    /// Half a stroke lies outside the shape, in local units, so the box grows before it is
    /// transformed: 0 to 10 with a stroke of 4 becomes -2 to 12, and at scale 3, -6 to 36.
    /// </summary>
    Rect PixelsOf(SKRect area, SKPaint? paint = null) =>
        Rect.Between(new(area.Left, area.Top), new(area.Right, area.Bottom))
            .Grown(paint is { IsStroke: true } ? paint.StrokeWidth / 2 : 0).Transformed(toPixels);
}
