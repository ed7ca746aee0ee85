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

    /// <summary>The question covers the module, so its answer comes together with the returning focus.</summary>
    bool isAsking;

    public void OnMMEvent(FlutterAppStatusChangedEvent eventType)
    {
        DebugPivran.Log(() => $"[BEPV03CheckPermission] FlutterAppStatusChangedEvent: {eventType.status}");
        if (eventType.status == FlutterAppStatus.Focus && !isAsking) Run(CheckPermission);
    }

    protected override Task Visit(object? data, CancellationToken visit)
    {
        isAsking = false;
        ListenDuring(visit, this);
        return CheckPermission(visit);
    }

    async Task<bool> Request(IPermissionService service, CancellationToken visit)
    {
        DebugPivran.Log(() => "[BEPV03CheckPermission] Requesting recording permission.");
        bool? answer = null;
        isAsking = true;
        service.RequestMicrophonePermission(granted => answer = granted);
        await Wait.Until(() => answer is not null, visit);
        isAsking = false;
        return answer == true;
    }

    static void ShowPopupPermission(CancellationToken visit)
    {
        DebugPivran.Log(() => "[BEPV03CheckPermission] ShowPopupPermission");
        if (IsPermissionPopupCurrentlyShowing())
        {
            DebugPivran.Log(() => "[BEPV03CheckPermission] Permission popup is already showing, skipping...");
            return;
        }

        PopupHelper.Instance.ShowPopup<PopupMicroPermission>(
            order: PopupOrder, onClickButton: OnClickButton,
            onClosed: () => DebugPivran.Log(() => "[BEPV03CheckPermission] Permission popup closed"));

        void OnClickButton(string button)
        {
            if (button != "Close" || visit.IsCancellationRequested) return;
            DebugPivran.Log(() => "[BEPV03CheckPermission] Permission popup closed via button");
            GameEnd.Abandon();
        }
    }

    static bool IsPermissionPopupCurrentlyShowing()
    {
        var isShowing = PopupHelper.Instance.GetCurrentPopup() is PopupMicroPermission
            || PopupHelper.Instance.GetPopupQueue().Contains(nameof(PopupMicroPermission));
        DebugPivran.Log(() => $"[BEPV03CheckPermission] IsPermissionPopupCurrentlyShowing: {isShowing}");
        return isShowing;
    }

    async Task CheckPermission(CancellationToken visit)
    {
        DebugPivran.Log(() => "[BEPV03CheckPermission] Checking recording permission.");
        if (IsPermissionPopupCurrentlyShowing())
        {
            DebugPivran.Log(
                () => "[BEPV03CheckPermission] Permission popup is already showing, skipping permission check.");
            return;
        }

        // A game that runs without the services, as in the scene browser, has nobody to ask.
        var service = SupportSystem.Find<IPermissionService>(SupportSystem.ServiceIDs.PermissionService);
        var status = service?.GetMicrophoneStatus() ?? AuthorizationStatus.Granted;
        DebugPivran.Log(() => $"[BEPV03CheckPermission] Permission status: {status}");
        switch (status)
        {
            case AuthorizationStatus.NotDetermined when await Request(service!, visit):
                InitializeRecorder();
                break;
            case AuthorizationStatus.NotDetermined:
                ShowPopupPermission(visit);
                break;
            case AuthorizationStatus.Denied:
                DebugPivran.Log(() => "[BEPV03CheckPermission] User denied recording permission. Opening settings.");
                ShowPopupPermission(visit);
                break;
            case AuthorizationStatus.Granted:
                InitializeRecorder();
                DebugPivran.Log(() => "[BEPV03CheckPermission] User has already granted recording permission.");
                break;
        }
    }

    void InitializeRecorder()
    {
        DebugPivran.Log(() => "[BEPV03CheckPermission] Initialize");
        Scene.Recorder.Initialize();
        DebugPivran.Log(() => "[BEPV03CheckPermission] GotoStart");
        Raise(new BEPV03Event(GameEvent.Init));
    }
}
