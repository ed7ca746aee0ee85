using System.Globalization;

namespace Pivran.Engine;

/// <summary>The life of the process as the engine sees it: start, pause, focus, quit, and a clean slate for tests.</summary>
public static class Runtime
{
    static readonly List<Action> resets = [];

    public static bool IsPaused { get; private set; }
    public static bool IsFocused { get; private set; } = true;
    public static bool IsQuitting { get; private set; }

    /// <summary>The window has the focus and is not minimised.</summary>
    public static bool IsInFront => IsFocused && !IsPaused;

    /// <summary>Makes the calling thread the main thread and the whole process speak the invariant culture.</summary>
    public static void Start()
    {
        CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
        CultureInfo.CurrentUICulture = CultureInfo.DefaultThreadCurrentUICulture = CultureInfo.InvariantCulture;
        MainThread.Claim();
        NativeHeap.KeepSmall();
    }

    public static void SetPaused(bool paused)
    {
        if (IsPaused == paused) return;
        IsPaused = paused;
        World.Broadcast(Hook.Pause, paused);
    }

    public static void SetFocused(bool focused)
    {
        if (IsFocused == focused) return;
        IsFocused = focused;
        if (!focused) InputQueue.ReleaseAll();
        World.Broadcast(Hook.Focus, focused);
    }

    /// <summary>Runs the quit hooks, takes the scene down and saves the preferences.</summary>
    public static void Quit()
    {
        if (IsQuitting) return;
        IsQuitting = true;
        World.Broadcast(Hook.Quit);
        World.Clear();
        Preferences.Save();
    }

    /// <summary>Says how a class clears its process-wide state. Call it from the static constructor.</summary>
    public static void OnReset(Action clear)
    {
        lock (resets) resets.Add(clear);
    }

    /// <summary>Leaves nothing of the run so far: as if the process had ended and begun again.</summary>
    public static void Reset()
    {
        World.Clear();
        Preferences.Save();
        Action[] all;
        lock (resets) all = [.. resets];
        foreach (var clear in all) clear();
        IsPaused = false;
        IsFocused = true;
        IsQuitting = false;
        Start();
    }
}
