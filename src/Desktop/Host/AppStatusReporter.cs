using Pivran.Support.NativeBridge.Models;

namespace Pivran.Desktop;

/// <summary>Tells the module when the window leaves the front and returns, so that game time stops with the sound.</summary>
sealed class AppStatusReporter(HostLine line) : Component
{
    bool wasInFront = true;

    public static void Start(HostLine line) =>
        new SceneObject(nameof(AppStatusReporter)) { KeepAcrossScenes = true }.Add(new AppStatusReporter(line));

    protected override void OnWake() => ReportChange();

    protected override void OnFocus(bool focused) => ReportChange();

    protected override void OnPause(bool paused) => ReportChange();

    void ReportChange()
    {
        if (wasInFront == Runtime.IsInFront)
            return;

        wasInFront = Runtime.IsInFront;
        line.Send("app_status", new AppStatusRequest(wasInFront ? "focus" : "unfocus"));
    }
}
