namespace Pivran.Support.NativeBridge;

/// <summary>Whether the child can see the module. A video that is due while he cannot waits for <see cref="Shown"/>.</summary>
public static class AppVisibilityState
{
    public static bool IsHidden { get; private set; }

    /// <summary>The host has said "unfocus": game time stands still until it says "focus".</summary>
    public static bool IsTimeStopped { get; private set; }

    public static event Action? Shown;

    static AppVisibilityState() => Runtime.OnReset(() =>
    {
        IsHidden = false;
        IsTimeStopped = false;
        Shown = null;
    });

    public static void StopTime(bool stopped)
    {
        IsTimeStopped = stopped;
        Clock.TimeScale = stopped ? 0 : 1;
    }

    public static void Set(bool hidden)
    {
        if (hidden == IsHidden)
            return;

        IsHidden = hidden;
        if (!hidden)
            Shown?.Invoke();
    }
}
