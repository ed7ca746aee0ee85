using SkiaSharp;

namespace Pivran.Engine;

/// <summary>A texture that is drawn into: by a camera, with another texture, or by hand. Main thread only.</summary>
public sealed class RenderTexture(int width, int height, string name = "") : Texture(width, height, name)
{
    readonly SKSurface surface = NewSurface(width, height);
    Raster? snapshot;

    /// <summary>Replaces the content with another texture, stretched to fit.</summary>
    public void CopyFrom(Texture source)
    {
        ObjectDisposedException.ThrowIf(source.IsDestroyed, source);
        Paint(canvas => source.DrawInto(canvas, Area));
    }

    /// <summary>Replaces the content with a drawing, made in pixels from the top left.</summary>
    public void Paint(Action<SKCanvas> draw)
    {
        ObjectDisposedException.ThrowIf(IsDestroyed, this);
        DropSnapshot();
        surface.Canvas.Clear();
        using (new SKAutoCanvasRestore(surface.Canvas)) draw(surface.Canvas);
    }

    /// <summary>Replaces the content with a part of the world.</summary>
    internal void Render(Rect view, Color background, int below = int.MaxValue)
    {
        DropSnapshot();
        Renderer.Draw(surface.Canvas, Area, view, background, below);

        // An image in the view that shows this very texture has taken a snapshot of the half-drawn picture.
        DropSnapshot();
    }

    internal override Raster? RasterFor(Vector2 pixels, bool whole) =>
        IsDestroyed ? null : snapshot ??= new Raster(surface.Snapshot());

    private protected override void Release()
    {
        DropSnapshot();
        surface.Dispose();
    }

    void DropSnapshot()
    {
        snapshot?.Dispose();
        snapshot = null;
    }
}
