using Pivran.Course;
using Pivran.Support;
using Pivran.Support.NativeBridge.Models;
using Pivran.Support.PermissionService;
using PivranBase.Observer;
using PivranBase.Record;

namespace Pivran.Game.BEPV03;

public sealed record BEPV03CheckPermissionStateDependency(AudioRecorderController Recorder);

/// <summary>Waits until the microphone is allowed. It looks again when the program comes back from the settings.</summary>
public sealed class BEPV03CheckPermissionState
    : GameState<BEPV03CheckPermissionStateDependency>, EventListener<FlutterAppStatusChangedEvent>
{
    const int PopupOrder = 1000;

    public void OnMMEvent(FlutterAppStatusChangedEvent eventType)
    {
        Note($"FlutterAppStatusChangedEvent: {eventType.status}");
        if (eventType.status == FlutterAppStatus.Focus) Run(CheckPermission);
    }

    protected override Task Visit(object? data, CancellationToken visit)
    {
        ListenDuring(visit, this);
        return CheckPermission(visit);
    }

    static void Note(string text) => DebugPivran.Log(() => $"[BEPV03CheckPermission] {text}");

    /// <summary>A game that runs without the services, as in the scene browser, has nobody to ask.</summary>
    static async Task<bool> IsAllowed(CancellationToken visit)
    {
        if (SupportSystem.Find<IPermissionService>(SupportSystem.ServiceIDs.PermissionService) is not { } service) return true;
        var status = service.GetMicrophoneStatus();
        Note($"Permission status: {status}");
        if (status != AuthorizationStatus.NotDetermined) return status == AuthorizationStatus.Granted;

        Note("Requesting recording permission.");
        bool? answer = null;
        service.RequestMicrophonePermission(granted => answer = granted);
        await Wait.Until(() => answer is not null, visit);
        return answer == true;
    }

    static void ShowPopupPermission(CancellationToken visit)
    {
        Note("ShowPopupPermission");
        if (IsPopupShowing()) return;
        PopupHelper.Instance.ShowPopup<PopupMicroPermission>(order: PopupOrder, onClickButton: button =>
        {
            if (button == "Close" && !visit.IsCancellationRequested) GameEnd.Abandon();
        });
    }

    static bool IsPopupShowing() => PopupHelper.Instance.GetCurrentPopup() is PopupMicroPermission
        || PopupHelper.Instance.GetPopupQueue().Contains(nameof(PopupMicroPermission));

    async Task CheckPermission(CancellationToken visit)
    {
        Note("Checking recording permission.");
        if (IsPopupShowing())
        {
            Note("Permission popup is already showing, skipping permission check.");
        }
        else if (await IsAllowed(visit))
        {
            Note("Initialize");
            Scene.Recorder.Initialize();
            Raise(new BEPV03Event(GameEvent.Init));
        }
        else
        {
            ShowPopupPermission(visit);
        }
    }
}
