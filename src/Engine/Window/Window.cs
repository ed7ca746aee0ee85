using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Pivran.Engine;

/// <summary>The program's one window. It shows the screen letterboxed, and drives the frame loop in real time.</summary>
public sealed unsafe partial class Window : IDisposable
{
    /// <summary>How long the last picture stays while there is nothing to draw.</summary>
    const double LongestGap = 2;

    static volatile bool closing, rising, fillsScreen;

    readonly SDL_Window* handle;
    readonly WindowSurface surface;
    readonly FramePace pace;
    readonly Action draw;
    bool keepsAwake, takesText;
    double keepsPictureUntil;
    WindowShape shape;

    /// <param name="wanted">Asked for once the display is open, which takes some time.</param>
    /// <exception cref="DisplayException">There is no display, or the window cannot be opened.</exception>
    public Window(string title, Func<WindowShape>? wanted = null)
    {
        // On X11 without EGL, making the drawing context crashes.
        if (OperatingSystem.IsLinux()) SDL_SetHint(SDL_HINT_VIDEO_FORCE_EGL, "1");

        // Looking for Wayland where there is none prints an error.
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is null)
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11");

        // On X11, SDL crashes with a window that fills the screen when the only display is switched off and on. So it must not
        // watch for that; the window manager fits the window all the same.
        if (OperatingSystem.IsLinux() && CountDisplays() < 2) SDL_SetHint(SDL_HINT_VIDEO_X11_XRANDR, "0");
        if (OperatingSystem.IsLinux()) KeepFromStartingBus();

        // Asked to raise the window, Windows would only let its button in the taskbar blink while another program has the focus.
        SDL_SetHint(SDL_HINT_FORCE_RAISEWINDOW, "1");
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO)) throw DisplayException.FromSdl("No display was found");

        try
        {
            // Without a display SDL falls back on drivers that show nothing.
            if (SDL_GetCurrentVideoDriver() is "offscreen" or "dummy" or "evdev")
                throw new DisplayException("No display was found.");
            shape = wanted?.Invoke() ?? WindowShape.Default;
            surface = Open(title);
            handle = surface.Window;
        }
        catch
        {
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
            throw;
        }

        if (!shape.IsFullScreen) LimitSize();
        draw = Draw;
        closing = false;
        fillsScreen = shape.IsFullScreen;
        pace = new FramePace(surface.IsSoftware);
        DescribeDisplay();
    }

    /// <summary>A person has changed the window's size, or made it fill the screen or not.</summary>
    public event Action<WindowShape>? ShapeChanged;

    /// <summary>F11 changes it too.</summary>
    public static bool FillsScreen { get => fillsScreen; set => fillsScreen = value; }

    /// <summary>What Windows knows the window by.</summary>
    internal nint SystemHandle =>
        SDL_GetPointerProperty(SDL_GetWindowProperties(handle), SDL_PROP_WINDOW_WIN32_HWND_POINTER, 0);

    /// <summary>Ends <see cref="Run"/> after the present frame, as the window's own close button does.</summary>
    public static void Close() => closing = true;

    /// <summary>Brings the window before all others after the present frame, also when it was minimised.</summary>
    public static void Rise() => rising = true;

    /// <summary>Reads a PNG picture, and closes the stream.</summary>
    public void SetIcon(Stream png)
    {
        using var codec = SKCodec.Create(png);
        using var icon = SKBitmap.Decode(codec, codec.Info.WithColorType(SKColorType.Rgba8888).WithAlphaType(SKAlphaType.Unpremul));
        var pixels = SDL_CreateSurfaceFrom(icon.Width, icon.Height, SDL_PIXELFORMAT_RGBA32, icon.GetPixels(), icon.RowBytes);
        SDL_SetWindowIcon(handle, pixels);
        SDL_DestroySurface(pixels);
    }

    /// <summary>Runs frames at the rate of <see cref="FramePace"/> until the window is closed; then takes the scene down.</summary>
    /// <param name="takeLeave">What has to be finished in between. Frames go on until it is.</param>
    public void Run(Func<Task>? takeLeave = null)
    {
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, CloseInOrder);
        using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, CloseInOrder);
        if (OperatingSystem.IsWindows()) SessionEnd.Watch(SystemHandle, () => Leave(takeLeave));
        RunUntil(() => closing);
        Leave(takeLeave);
    }

    /// <summary>One frame: events, the engine's work, and the picture unless the window is minimised.</summary>
    public void Step(double elapsed)
    {
        SDL_Event next;
        while (SDL_PollEvent(&next)) Handle(next);
        if (rising)
        {
            rising = false;
            SDL_RestoreWindow(handle);
            SDL_RaiseWindow(handle);
        }

        FrameLoop.Step(elapsed, Runtime.IsPaused ? null : draw);
        FollowWishes();
    }

    public void Dispose()
    {
        surface.Dispose();
        SDL_DestroyWindow(handle);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    /// <summary>
    /// Where a desktop has no message bus, SDL would start one and read its answer to the end. A process that the program starts
    /// in the same moment holds that answer open, and the window would never come.
    /// </summary>
    static void KeepFromStartingBus()
    {
        var usual = Path.Combine(Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "/", "bus");
        SDL_setenv_unsafe("DBUS_SESSION_BUS_ADDRESS", Path.Exists(usual) ? $"unix:path={usual}" : "disabled:", overwrite: 0);
    }

    /// <summary>Those that Linux sees at the graphics card. A virtual one is none of them.</summary>
    static int CountDisplays()
    {
        const string Connectors = "/sys/class/drm";
        return Directory.Exists(Connectors)
            ? Directory.GetDirectories(Connectors).Select(connector => Path.Combine(connector, "status"))
                .Count(status => File.Exists(status) && File.ReadAllText(status).StartsWith("connected", StringComparison.Ordinal))
            : 0;
    }

    /// <summary>A window that is larger than the display would hide buttons at its edges.</summary>
    static (int Width, int Height) SizeOnDisplay(WindowShape shape)
    {
        SDL_Rect room;

        // Where no window manager enlarges the window, it has to come in the right size.
        if (shape.IsFullScreen && SDL_GetDisplayBounds(SDL_GetPrimaryDisplay(), &room)) return (room.w, room.h);
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &room)) return (shape.Width, shape.Height);
        var share = Math.Min(1, Math.Min((double)room.w / shape.Width, (double)room.h / shape.Height));
        return ((int)(shape.Width * share), (int)(shape.Height * share));
    }

    /// <summary>A signal gets the quit hooks run too, but still ends a program that hangs.</summary>
    static void CloseInOrder(PosixSignalContext signal)
    {
        signal.Cancel = true;
        Close();
        Task.Delay(TimeSpan.FromSeconds(5)).ContinueWith(_ => Environment.Exit(1), TaskScheduler.Default);
    }

    /// <summary>Does nothing if Windows has made the program leave already.</summary>
    void Leave(Func<Task>? takeLeave)
    {
        if (Runtime.IsQuitting) return;
        Close();
        if (takeLeave?.Invoke() is { } leaving)
        {
            leaving.Forget();
            RunUntil(() => leaving.IsCompleted);
        }

        Runtime.Quit();
    }

    WindowSurface Open(string title)
    {
        if (GlSurface.MayWork)
        {
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, GlSurface.StencilBits);
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
            var window = Create(SDL_WindowFlags.SDL_WINDOW_OPENGL);
            if (window is not null && GlSurface.Open(window) is { } card) return card;
            if (window is not null) SDL_DestroyWindow(window);
        }

        var plain = Create(0);
        if (plain is null) throw DisplayException.FromSdl("The window cannot be opened");
        return new MemorySurface(plain);

        SDL_Window* Create(SDL_WindowFlags kind)
        {
            var (width, height) = SizeOnDisplay(shape);
            return SDL_CreateWindow(title, width, height,
                kind | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY
                    | (shape.IsFullScreen ? SDL_WindowFlags.SDL_WINDOW_FULLSCREEN : 0));
        }
    }

    /// <summary>Between one screen's going and the next one's coming, the window does not flash empty.</summary>
    void Draw()
    {
        if (!Scenery.Entries.IsEmpty) keepsPictureUntil = Clock.RealTime + LongestGap;
        else if (Clock.RealTime < keepsPictureUntil) return;
        surface.Draw();
    }

    void RunUntil(Func<bool> isOver)
    {
        var watch = Stopwatch.StartNew();
        for (double last = 0, due = 0; !isOver();)
        {
            var now = watch.Elapsed.TotalSeconds;
            Step(now - last);
            last = now;
            due = Math.Max(due + 1.0 / pace.ChooseRate(), watch.Elapsed.TotalSeconds);

            // Answers that arrive meanwhile are handled at once: a start asks for dozens, one after another.
            while (due - watch.Elapsed.TotalSeconds is > 0 and var early)
            {
                if (MainThread.WaitForPost(TimeSpan.FromMilliseconds(Math.Ceiling(early * 1000)))) MainThread.RunPosted();
            }
        }
    }

    void DescribeDisplay()
    {
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(handle));
        if (mode is null) return;
        Device.DisplaySize = new Vector2(mode->w, mode->h) * mode->pixel_density;
    }

    void FollowWishes()
    {
        if (keepsAwake != Device.KeepAwake) _ = keepsAwake ? SDL_EnableScreenSaver() : SDL_DisableScreenSaver();
        if (takesText != InputFocus.WantsText) _ = takesText ? SDL_StopTextInput(handle) : SDL_StartTextInput(handle);
        keepsAwake = Device.KeepAwake;
        takesText = InputFocus.WantsText;
        if (shape.IsFullScreen == fillsScreen) return;
        NoteShape(shape with { IsFullScreen = fillsScreen });
        SDL_SetWindowFullscreen(handle, fillsScreen);
        if (fillsScreen) return;
        LimitSize();
        var (width, height) = SizeOnDisplay(shape);
        SDL_SetWindowSize(handle, width, height);
        SDL_SetWindowPosition(handle, (int)SDL_WINDOWPOS_CENTERED, (int)SDL_WINDOWPOS_CENTERED);
    }

    /// <summary>While it fills the screen, SDL would wait a tenth of a second for the new limit to show.</summary>
    void LimitSize() => SDL_SetWindowMinimumSize(handle, 640, 360);

    void NoteShape(WindowShape now)
    {
        if (now == shape) return;
        shape = now;
        ShapeChanged.Raise(shape);
    }
}
