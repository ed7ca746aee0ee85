using SkiaSharp;

namespace Pivran.Engine;

/// <summary>
/// The blurred shadow of a rounded rectangle, stretched from a small picture:
/// blurring anew whenever a card turns or grows costs five times as much as the card.
/// </summary>
static class SoftShadow
{
    const float BlurPixels = 8, MostRadiusPixels = 96;

    static readonly Dictionary<(int Radius, int Blur), SKImage> patches = [];

    /// <summary>How far beyond its rectangle a shadow reaches, for each unit of blur.</summary>
    public const float Reach = 1.5f;

    public static void Draw(Painter painter, Rect rect, float radius, float blur, Color color)
    {
        radius = MathF.Min(MathF.Max(radius, blur), MathF.Min(rect.Width, rect.Height) / 2);
        var pixelsPerUnit = MathF.Min(BlurPixels / blur, MostRadiusPixels / radius);
        var key = (Radius: (int)(radius * pixelsPerUnit), Blur: (int)MathF.Ceiling(blur * pixelsPerUnit - 0.01f));
        if (!patches.TryGetValue(key, out var patch)) patches[key] = patch = Patch(key.Radius, key.Blur);

        var middle = patch.Width / 2;
        var inPixels = new Rect(rect.Min * pixelsPerUnit, rect.Size * pixelsPerUnit);
        painter.Push(Matrix3x2.CreateScale(1 / pixelsPerUnit));
        painter.Canvas.DrawImageNinePatch(patch, SKRectI.Create(middle, middle, 1, 1),
            inPixels.Grown(middle - key.Radius).ToSkia(), painter.Brush(color, null));
        painter.Pop();
    }

    static SKImage Patch(int radius, int blur)
    {
        var margin = (int)MathF.Ceiling(blur * Reach);
        var side = 2 * (margin + radius) + 1;
        using var surface = SKSurface.Create(new SKImageInfo(side, side, Texture.PixelLayout, SKAlphaType.Premul));
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur / 2f);
        using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true, MaskFilter = soft };
        surface.Canvas.DrawRoundRect(new SKRect(margin, margin, side - margin, side - margin), radius, radius, paint);
        return surface.Snapshot();
    }
}
