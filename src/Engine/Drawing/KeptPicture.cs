using SkiaSharp;

namespace Pivran.Engine;

/// <summary>
/// A picture of the screen that is kept from frame to frame, so that only what has changed is drawn again.
/// Without a graphics card that saves most of the work: on most screens little moves.
/// </summary>
sealed class KeptPicture : IDisposable
{
    /// <summary>While more than this share of the pixels changes, keeping them costs more than it saves.</summary>
    const float MostChanges = 0.5f;

    /// <summary>How long little must have changed before the picture is kept.</summary>
    public const int CalmFrames = 10;

    readonly SKPaint copying = new() { BlendMode = SKBlendMode.Src };

    readonly ScreenChanges changes = new();
    readonly SKSizeI size;

    /// <summary>Null if there is no memory for it: then every frame is drawn whole.</summary>
    readonly SKSurface? surface;

    bool isUpToDate;
    int calmFrames;

    /// <param name="skia">Where the picture is kept; without one, in ordinary memory.</param>
    public KeptPicture(GRContext? skia, SKSizeI size)
    {
        this.size = size;
        var format = new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888);
        surface = skia is null ? SKSurface.Create(format) : SKSurface.Create(skia, budgeted: false, format);
        if (surface is null) Log.Warning($"There is no memory to keep a picture of {size.Width} x {size.Height} pixels.");
    }

    /// <summary>Draws the screen as it is now.</summary>
    public void Draw(SKCanvas canvas, SKPointI place)
    {
        var (all, view, background) = (SKRectI.Create(size), Screen.WorldRect, Camera.ScreenBackground);
        Renderer.FindChanges(changes, all, view, background);
        calmFrames = changes.Pixels > MostChanges * size.Width * size.Height ? 0 : calmFrames + 1;
        if (surface is null || calmFrames < CalmFrames)
        {
            isUpToDate = false;
            Renderer.Draw(canvas, SKRectI.Create(place, size), view, background);
            return;
        }

        var inside = surface.Canvas;
        if (!isUpToDate) Renderer.Draw(inside, all, view, background);
        else foreach (var part in changes.Parts) Renderer.DrawPart(inside, all, view, background, part);
        isUpToDate = true;
        surface.Draw(canvas, place.X, place.Y, copying);
    }

    public void Dispose()
    {
        surface?.Dispose();
        copying.Dispose();
    }
}
