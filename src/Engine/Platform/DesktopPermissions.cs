/*
 * Grants every permission unasked, and opens settings through one helper that launches a program
 * on Linux and a URI elsewhere.
 */
using System.Diagnostics;

namespace Pivran.Engine;

/// <summary>A desktop has nothing to ask beforehand: a system that guards the microphone asks when it is opened.</summary>
sealed class DesktopPermissions : IPermissionPlatform
{
    public int ApiLevel => 0;

    public bool IsGranted(string permission) => true;

    /// <summary>
    /// Posted, since the interface promises its answer on the main thread.
    /// </summary>
    public void Request(string permission, Action<PermissionAnswer> answer) =>
        MainThread.Post(() => answer(PermissionAnswer.Granted));

    public void OpenAppSettings() => Open(
        windows: "ms-settings:privacy-microphone",
        mac: "x-apple.systempreferences:com.apple.preference.security?Privacy_Microphone",
        linux: new("gnome-control-center", "sound"));

    public void OpenSystemSettings() =>
        Open(windows: "ms-settings:", mac: "x-apple.systempreferences:", linux: new("systemsettings"));

    /// <summary>
    /// A URI is no executable, so the shell must resolve it. Disposing releases only the handle;
    /// the opened program keeps running.
    /// </summary>
    static void Open(string windows, string mac, ProcessStartInfo linux) => Process.Start(
        OperatingSystem.IsLinux() ? linux : new(OperatingSystem.IsWindows() ? windows : mac) { UseShellExecute = true })
        ?.Dispose();
}
