using Newtonsoft.Json.Linq;
using Pivran.Game.Helper;
using Pivran.Support.NativeBridge.Models;
using PivranBase.Observer;

namespace Pivran.Support.NativeBridge;

// Messages about the device: how it is held, and whether the app has its attention.
public static partial class FlutterToTarnelHandlers
{
    public static void ScreenRotate(JToken? data)
    {
        if (Read<NativeBridgeOrientationResponse>(data, nameof(ScreenRotate), "response is null") is not { } request)
            return;

        RequestedOrientation.Value = Compared(request.orientation, "orientation") switch
        {
            "portrait" => ScreenOrientation.Portrait,
            "landscape-right" => ScreenOrientation.LandscapeRight,
            "landscape" => ScreenOrientation.EitherLandscape,
            _ => ScreenOrientation.LandscapeLeft,
        };
    }

    public static void HandleAppStatus(JToken? data)
    {
        if (Read<AppStatusRequest>(data, nameof(HandleAppStatus)) is not { status: var status })
            return;

        log.Info($"App status: {status}");
        switch (Compared(status, "status"))
        {
            case "focus":
                log.Info("App gained focus - resuming game and audio");
                AppVisibilityState.StopTime(false);
                PlayAudioHelper.ResumeAllAudio();
                ObserverManager.TriggerEvent(new FlutterAppStatusChangedEvent(FlutterAppStatus.Focus));
                break;
            case "unfocus":
                log.Info("App lost focus - pausing game and audio");
                AppVisibilityState.StopTime(true);
                PlayAudioHelper.PauseAllAudio(true);
                ObserverManager.TriggerEvent(new FlutterAppStatusChangedEvent(FlutterAppStatus.Unfocus));
                break;
            default:
                DebugPivran.LogWarning(() => $"HandleAppStatus: Unknown status '{status}'. Expected 'focus' or 'unfocus'");
                break;
        }
    }

    public static void HandleAudioStatus(JToken? data)
    {
        if (Read<AudioStatusRequest>(data, nameof(HandleAudioStatus)) is not { status: var status })
            return;

        log.Info($"Audio status: {status}");
        if (Compared(status, "status") != "resume")
            return;

        // A desktop has no audio session to claim back from the host: sound simply goes on.
        if (SoundManager.Existing is null)
            log.Warning("SoundManager instance not found");
        else
            log.Info("Audio resumed");
    }

    static string Compared(string? text, string key) =>
        text?.ToLowerInvariant() ?? throw new InvalidDataException($"The message has no \"{key}\".");
}
