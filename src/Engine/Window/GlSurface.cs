using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Pivran.Engine;

/// <summary>Skia on the window's OpenGL frame buffer.</summary>
sealed unsafe class GlSurface : IDisposable
{
    public const int StencilBits = 8;

    /// <summary>Enough for the layers of a scene at 4K; what does not fit is uploaded again in every frame.</summary>
    const long TextureBytes = 512L << 20;

    const int FramesBetweenPurges = 120, UnusedMilliseconds = 15_000;

    const uint GlRenderer = 0x1F01;

    static readonly string[] SoftwareRenderers = ["llvmpipe", "softpipe", "SwiftShader", "Software", "Basic Render"];
    static readonly Color Bars = Color.FromBytes(0x1D, 0x19, 0x2C);

    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;
    readonly GRContext skia;
    Kept<(int Width, int Height, GRContext Skia), Target> target;
    Kept<(SKSizeI Size, GRContext Skia), KeptPicture> kept;
    long nextPurge;

    public GlSurface(SDL_Window* window)
    {
        this.window = window;
        context = SDL_GL_CreateContext(window);
        if (context is null) throw DisplayException.FromSdl("The display offers no OpenGL");
        SDL_GL_SetSwapInterval(1);

        using var functions = GRGlInterface.Create(name => SDL_GL_GetProcAddress(name));
        skia = (functions is null ? null : GRContext.CreateGl(functions))
            ?? throw new DisplayException("The display's OpenGL is too old.");
        skia.SetResourceCacheLimit(TextureBytes);

        var getString = (delegate* unmanaged<uint, nint>)SDL_GL_GetProcAddress("glGetString");
        var renderer = Marshal.PtrToStringUTF8(getString(GlRenderer)) ?? "";
        IsSoftware = SoftwareRenderers.Any(name => renderer.Contains(name, StringComparison.OrdinalIgnoreCase));
        MeasureScreen();
    }

    /// <summary>The processor draws, since there is no graphics card or no driver for it.</summary>
    public bool IsSoftware { get; }

    public void Draw()
    {
        var (width, height, area) = MeasureScreen();
        if (width <= 0 || height <= 0) return;

        var frame = target.For((width, height, skia), static of => new Target(of.Skia, of.Width, of.Height));
        var canvas = frame.Canvas;
        if (area.Width < width || area.Height < height) canvas.Clear(Bars.ToSkia());
        Camera.RenderTargets();
        if (IsSoftware) kept.For((area.Size, skia), static of => new KeptPicture(of.Skia, of.Size)).Draw(canvas, area.Location);
        else Renderer.Draw(canvas, area, Screen.WorldRect, Camera.ScreenBackground);
        ScreenRecorder.OnWindowDrawn(frame.Surface, area);
        skia.Flush();
        SDL_GL_SwapWindow(window);
        PurgeIfDue();
    }

    public void Dispose()
    {
        skia.AbandonContext(releaseResources: true);
        skia.Dispose();
        SDL_GL_DestroyContext(context);
    }

    /// <summary>The window's size in pixels, and the part that shows the screen.</summary>
    (int Width, int Height, SKRectI Screen) MeasureScreen()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        var area = Letterbox.Area(new Vector2(width, height));

        // A minimised window may have no size at all.
        if (width > 0 && height > 0) Screen.PixelsPerUnit = area.Height / Screen.Size.Y;
        return (width, height, area);
    }

    /// <summary>Skia would keep the textures of destroyed and long unseen pictures until its cache is full.</summary>
    void PurgeIfDue()
    {
        if (Clock.Frame < nextPurge) return;
        nextPurge = Clock.Frame + FramesBetweenPurges;
        skia.PurgeUnlockedResources(scratchResourcesOnly: true);
        skia.PurgeUnusedResources(UnusedMilliseconds);
    }

    sealed class Target : IDisposable
    {
        public Target(GRContext skia, int width, int height)
        {
            var format = new GRGlFramebufferInfo(0, SKColorType.Rgba8888.ToGlSizedFormat());
            using var buffer = new GRBackendRenderTarget(width, height, 0, StencilBits, format);
            Surface = SKSurface.Create(skia, buffer, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
                ?? throw new DisplayException($"The display cannot draw {width} x {height} pixels.");
            Canvas = Surface.Canvas;
        }

        public SKSurface Surface { get; }
        public SKCanvas Canvas { get; }

        public void Dispose() => Surface.Dispose();
    }
}
