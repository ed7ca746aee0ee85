using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Pivran.Engine;

/// <summary>Brings the picture of each frame into the window.</summary>
abstract unsafe class WindowSurface(SDL_Window* window) : IDisposable
{
    /// <summary>Beside the screen, where the window has another shape.</summary>
    protected static readonly SKColor Bars = new(0x1D, 0x19, 0x2C);

    public SDL_Window* Window => window;

    /// <summary>The processor draws, since there is no graphics card or no driver for it.</summary>
    public abstract bool IsSoftware { get; }

    public void Draw()
    {
        var (size, area) = MeasureScreen();
        if (size.Width <= 0 || size.Height <= 0) return;
        Camera.RenderTargets();
        Draw(size, area);
    }

    /// <summary>The system has covered or lost what the window showed.</summary>
    public virtual void ShowAgain()
    { }

    public abstract void Dispose();

    /// <summary>Draws the screen into an area of a window of this size, both in pixels.</summary>
    protected abstract void Draw(SKSizeI window, SKRectI area);

    /// <summary>The window's size in pixels, and the part that shows the screen.</summary>
    protected (SKSizeI Window, SKRectI Screen) MeasureScreen()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        var area = Letterbox.Area(new Vector2(width, height));

        // A minimised window may have no size at all.
        if (width > 0 && height > 0) Screen.PixelsPerUnit = area.Height / Screen.Size.Y;
        return (new(width, height), area);
    }
}
