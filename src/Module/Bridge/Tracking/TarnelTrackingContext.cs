using Pivran.Diagnostics;
using Pivran.Support.NativeBridge;

namespace Pivran.Tracking;

/// <summary>Which screen, popup or tooltip the child is looking at. Each change is reported as a view.</summary>
public static class TarnelTrackingContext
{
    public static string? CurrentScreenKey { get; private set; }

    static TarnelTrackingContext() => Runtime.OnReset(() => CurrentScreenKey = null);

    public static void SetScreenKey(string? screenKey)
    {
        if (screenKey == CurrentScreenKey)
            return;

        CurrentScreenKey = screenKey;
        Log.Guard(() => NativeBridgeHelper.Instance.PushEventTarnelScreenView(screenKey));
        Monitoring.StartView(screenKey, new() { ["view_attribute"] = "active" });
    }
}
