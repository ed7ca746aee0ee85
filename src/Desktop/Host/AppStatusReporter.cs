using Pivran.Support.NativeBridge.Models;

namespace Pivran.Desktop;

/// <summary>
/// Tells the module when it loses the child's attention and gets it back, so that game time stops with the sound. It loses it
/// when the window leaves the front, and when a page of the host covers it, as another app would.
/// </summary>
sealed class AppStatusReporter(HostLine line, HostScreen screen) : Component
{
    bool hadFocus = true;

    public static void Start(HostLine line, HostScreen screen) =>
        new SceneObject(nameof(AppStatusReporter)) { KeepAcrossScenes = true }.Add(new AppStatusReporter(line, screen));

    protected override void OnWake()
    {
        screen.CoverChanged += ReportChange;
        ReportChange();
    }

    protected override void OnFocus(bool focused) => ReportChange();

    protected override void OnPause(bool paused) => ReportChange();

    void ReportChange()
    {
        var hasFocus = Runtime.IsInFront && !screen.CoversModule;
        if (hadFocus == hasFocus)
            return;

        hadFocus = hasFocus;
        line.Send("app_status", new AppStatusRequest(hasFocus ? "focus" : "unfocus"));
    }
}
