using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Pivran.Engine;

/// <summary>Skia in ordinary memory, for a computer without a graphics card. What has changed is copied into the window.</summary>
sealed unsafe class MemorySurface : WindowSurface
{
    Kept<(SKSizeI Window, SKRectI Screen), Frame> frame;
    bool showsAll;

    /// <exception cref="DisplayException">The window takes no pictures from memory.</exception>
    public MemorySurface(SDL_Window* window) : base(window)
    {
        // SDL would bring them there by way of OpenGL, which is only emulated here.
        if (SDL_GetCurrentVideoDriver() is "x11" or "windows") SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
        if (SDL_GetWindowSurface(window) is null) throw DisplayException.FromSdl("The window cannot show a picture");
    }

    public override bool IsSoftware => true;

    public override void ShowAgain() => showsAll = true;

    public override void Dispose() => frame.Dispose();

    protected override void Draw(SKSizeI window, SKRectI area)
    {
        // It is another one after every change of the window's size.
        var shown = SDL_GetWindowSurface(Window);
        if (shown is null) return;

        // On a display with ten bits a colour, SDL would make all colours pale, as for a film of a wider range.
        SDL_SetSurfaceColorspace(shown, SDL_Colorspace.SDL_COLORSPACE_SRGB);

        var drawn = frame.For((window, area), layout =>
        {
            ShowAgain();
            return new(layout.Screen.Size);
        });
        var changes = drawn.Picture.Refresh();
        ScreenRecorder.OnWindowDrawn(drawn.Surface, SKRectI.Create(area.Size));
        if (showsAll)
        {
            SDL_FillSurfaceRect(shown, null, SDL_MapSurfaceRGB(shown, Bars.Red, Bars.Green, Bars.Blue));
            drawn.Copy(SKRectI.Create(area.Size), shown, area.Location);
            SDL_UpdateWindowSurface(Window);
            showsAll = false;
            return;
        }

        var places = stackalloc SDL_Rect[changes.Count];
        for (var i = 0; i < changes.Count; i++) places[i] = drawn.Copy(changes[i], shown, area.Location);
        if (changes.Count > 0) SDL_UpdateWindowSurfaceRects(Window, places, changes.Count);
    }

    /// <summary>The screen's picture, in pixels that both SDL and Skia know.</summary>
    sealed class Frame : IDisposable
    {
        readonly SDL_Surface* pixels;

        public Frame(SKSizeI size)
        {
            pixels = SDL_CreateSurface(size.Width, size.Height, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888);
            if (pixels is null) throw DisplayException.FromSdl($"There is no memory for {size.Width} x {size.Height} pixels");
            var format = new SKImageInfo(size.Width, size.Height, Texture.PixelLayout, SKAlphaType.Premul);
            Surface = SKSurface.Create(format, pixels->pixels, pixels->pitch);
            Picture = new(Surface, size);
        }

        public SKSurface Surface { get; }

        public KeptPicture Picture { get; }

        /// <summary>Copies a part of it onto a surface where the whole lies at a place, and tells where the part lies.</summary>
        public SDL_Rect Copy(SKRectI part, SDL_Surface* target, SKPointI place)
        {
            var source = new SDL_Rect { x = part.Left, y = part.Top, w = part.Width, h = part.Height };
            var copy = source with { x = part.Left + place.X, y = part.Top + place.Y };
            SDL_BlitSurface(pixels, &source, target, &copy);
            return copy;
        }

        public void Dispose()
        {
            Surface.Dispose();
            SDL_DestroySurface(pixels);
        }
    }
}
