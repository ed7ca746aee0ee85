namespace Pivran.Support.NativeBridge;

/// <summary>Whether the child can see the module. A video that is due while he cannot waits for <see cref="Shown"/>.</summary>
public static class AppVisibilityState
{
    public static bool IsHidden { get; private set; }

    public static event Action? Shown;

    static AppVisibilityState() => Runtime.OnReset(() => (IsHidden, Shown) = (false, null));

    public static void Set(bool hidden)
    {
        if (hidden == IsHidden)
            return;

        IsHidden = hidden;
        if (!hidden)
            Shown?.Invoke();
    }
}
