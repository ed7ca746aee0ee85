using SkiaSharp;

namespace Pivran.Engine;

/// <summary>
/// A picture of the screen that is kept from frame to frame, so that only what has changed is drawn again.
/// Without a graphics card that saves most of the work: on most screens little moves.
/// </summary>
/// <param name="surface">Where the picture is, and nothing else draws.</param>
sealed class KeptPicture(SKSurface surface, SKSizeI size)
{
    /// <summary>Going through the scenery once for each part costs more than it saves while more than this share changes.</summary>
    const float MostChanges = 0.5f;

    /// <summary>A smaller part, or an empty screen, is drawn before the other cores have begun.</summary>
    const int LeastPixelsToShare = 200 * 200;

    const int LeastRows = 32;

    readonly SKCanvas canvas = surface.Canvas;
    readonly ScreenChanges changes = new();

    /// <summary>Draws the screen as it is now, and tells which pixels may look different from before.</summary>
    public IReadOnlyList<SKRectI> Refresh()
    {
        var all = SKRectI.Create(size);
        var view = Screen.WorldRect;
        var background = Camera.ScreenBackground;
        Renderer.FindChanges(changes, all, view, background);
        if (changes.Pixels > MostChanges * size.Width * size.Height) changes.MarkAll(all);
        foreach (var part in changes.Parts)
        {
            if (part.Width * part.Height >= LeastPixelsToShare && !Scenery.Entries.IsEmpty) DrawOnAllCores(part);
            else Renderer.DrawPart(canvas, all, view, background, part);
        }

        return changes.Parts;
    }

    /// <summary>Only one thread can go through the scenery, so what it draws is recorded first.</summary>
    void DrawOnAllCores(SKRectI part)
    {
        using var recorder = new SKPictureRecorder();
        var all = SKRectI.Create(size);
        Renderer.DrawPart(recorder.BeginRecording(all), all, Screen.WorldRect, Camera.ScreenBackground, part);
        using var recording = recorder.EndRecording();
        using var pixels = surface.PeekPixels();
        var strips = Math.Clamp(part.Height / LeastRows, 1, 2 * Environment.ProcessorCount);
        Parallel.For(0, strips, i =>
        {
            var top = part.Top + part.Height * i / strips;
            var strip = new SKRectI(0, top, size.Width, part.Top + part.Height * (i + 1) / strips);
            using var own = pixels.ExtractSubset(strip)!;
            using var target = SKSurface.Create(own);
            target.Canvas.DrawPicture(recording, 0, -top);
        });
    }
}
