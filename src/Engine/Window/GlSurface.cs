using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Pivran.Engine;

/// <summary>Skia on the window's OpenGL frame buffer: the graphics card draws.</summary>
sealed unsafe class GlSurface : WindowSurface
{
    public const int StencilBits = 8;

    /// <summary>Enough for the layers of a scene at 4K; what does not fit is uploaded again in every frame.</summary>
    const long TextureBytes = 512L << 20;

    const int FramesBetweenPurges = 120, UnusedMilliseconds = 15_000;

    const uint GlRenderer = 0x1F01;

    static readonly string[] SoftwareRenderers = ["llvmpipe", "softpipe", "SwiftShader", "Software", "Basic Render"];

    /// <summary>Mesa's own setting: whoever wants emulated OpenGL gets it. So drawing by card can be tried without one.</summary>
    static readonly bool takesEmulated = Environment.GetEnvironmentVariable("LIBGL_ALWAYS_SOFTWARE") is not null;

    readonly SDL_GLContextState* context;
    readonly GRContext skia;
    Kept<(SKSizeI Size, GRContext Skia), Target> target;
    long nextPurge;

    GlSurface(SDL_Window* window, SDL_GLContextState* context, GRContext skia) : base(window)
    {
        this.context = context;
        this.skia = skia;
        skia.SetResourceCacheLimit(TextureBytes);
        SDL_GL_SetSwapInterval(1);
        MeasureScreen();
    }

    /// <summary>On Linux every graphics card is a device. To see that there is none is quicker than to start an emulated one.</summary>
    public static bool MayWork =>
        takesEmulated || !OperatingSystem.IsLinux() || Array.Exists(["/dev/dri", "/dev/nvidiactl", "/dev/dxg"], Path.Exists);

    public override bool IsSoftware => takesEmulated;

    /// <summary>Null if no graphics card would draw: what stands in for one is slower than Skia itself.</summary>
    public static GlSurface? Open(SDL_Window* window)
    {
        var context = SDL_GL_CreateContext(window);
        if (context is null) return null;
        using var functions = IsEmulated() && !takesEmulated ? null : GRGlInterface.Create(name => SDL_GL_GetProcAddress(name));
        if (functions is not null && GRContext.CreateGl(functions) is { } skia) return new(window, context, skia);
        SDL_GL_DestroyContext(context);
        return null;
    }

    public override void Dispose()
    {
        skia.AbandonContext(releaseResources: true);
        skia.Dispose();
        SDL_GL_DestroyContext(context);
    }

    protected override void Draw(SKSizeI window, SKRectI area)
    {
        var frame = target.For((window, skia), static of => new Target(of.Skia, of.Size));
        if (area.Size != window) frame.Canvas.Clear(Bars);
        Renderer.Draw(frame.Canvas, area, Screen.WorldRect, Camera.ScreenBackground);
        ScreenRecorder.OnWindowDrawn(frame.Surface, area);
        skia.Flush();
        SDL_GL_SwapWindow(Window);
        PurgeIfDue();
    }

    static bool IsEmulated()
    {
        var getString = (delegate* unmanaged<uint, nint>)SDL_GL_GetProcAddress("glGetString");
        var renderer = Marshal.PtrToStringUTF8(getString(GlRenderer)) ?? "";
        return SoftwareRenderers.Any(name => renderer.Contains(name, StringComparison.OrdinalIgnoreCase));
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
        public Target(GRContext skia, SKSizeI size)
        {
            var format = new GRGlFramebufferInfo(0, SKColorType.Rgba8888.ToGlSizedFormat());
            using var buffer = new GRBackendRenderTarget(size.Width, size.Height, 0, StencilBits, format);
            Surface = SKSurface.Create(skia, buffer, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
                ?? throw new DisplayException($"The display cannot draw {size.Width} x {size.Height} pixels.");
            Canvas = Surface.Canvas;
        }

        public SKSurface Surface { get; }
        public SKCanvas Canvas { get; }

        public void Dispose() => Surface.Dispose();
    }
}
