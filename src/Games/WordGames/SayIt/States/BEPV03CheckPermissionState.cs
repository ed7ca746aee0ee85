using Pivran.Course;
using Pivran.Support;
using Pivran.Support.NativeBridge.Models;
using Pivran.Support.PermissionService;
using PivranBase.Observer;
using PivranBase.Record;

namespace Pivran.Game.BEPV03;

public sealed record BEPV03CheckPermissionStateDependency(AudioRecorderController Recorder);

/// <summary>
/// Asks for the microphone. Who has refused it is told so, and then plays on without being heard, as on a computer that has none.
/// The state looks again when the program comes back from the settings.
/// </summary>
public sealed class BEPV03CheckPermissionState
    : GameState<BEPV03CheckPermissionStateDependency>, EventListener<FlutterAppStatusChangedEvent>
{
    const int PopupOrder = 1000;

    static readonly TaggedLog log = new("[BEPV03CheckPermission]");

    /// <summary>The question covers the module, so its answer comes together with the returning focus.</summary>
    bool isAsking;

    public void OnMMEvent(FlutterAppStatusChangedEvent eventType)
    {
        log.Info($"FlutterAppStatusChangedEvent: {eventType.status}");
        if (eventType.status == FlutterAppStatus.Focus && !isAsking) Run(CheckPermission);
    }

    protected override Task Visit(CancellationToken visit)
    {
        isAsking = false;
        ListenDuring(visit, this);
        return CheckPermission(visit);
    }

    async Task<bool> Request(IPermissionService service, CancellationToken visit)
    {
        log.Info("Requesting recording permission.");
        bool? answer = null;
        isAsking = true;
        service.RequestMicrophonePermission(granted => answer = granted);
        await Wait.Until(() => answer is not null, visit);
        isAsking = false;
        return answer == true;
    }

    void ShowPopupPermission(CancellationToken visit)
    {
        log.Info("ShowPopupPermission");
        if (IsPermissionPopupCurrentlyShowing())
        {
            log.Info("Permission popup is already showing, skipping...");
            return;
        }

        PopupHelper.Instance.ShowPopup<PopupMicroPermission>(
            order: PopupOrder, onClickButton: OnClickButton,
            onClosed: () => log.Info("Permission popup closed"));

        void OnClickButton(string button)
        {
            if (button != "Close" || visit.IsCancellationRequested) return;
            log.Info("Permission popup closed via button");
            InitializeRecorder();
        }
    }

    static bool IsPermissionPopupCurrentlyShowing()
    {
        var isShowing = PopupHelper.Instance.GetCurrentPopup() is PopupMicroPermission
            || PopupHelper.Instance.GetPopupQueue().Contains(nameof(PopupMicroPermission));
        log.Info($"IsPermissionPopupCurrentlyShowing: {isShowing}");
        return isShowing;
    }

    async Task CheckPermission(CancellationToken visit)
    {
        log.Info("Checking recording permission.");
        if (IsPermissionPopupCurrentlyShowing())
        {
            log.Info("Permission popup is already showing, skipping permission check.");
            return;
        }

        // A game that runs without the services, as in the scene browser, has nobody to ask.
        var service = SupportSystem.Find<IPermissionService>(SupportSystem.ServiceIDs.PermissionService);
        var status = service?.GetMicrophoneStatus() ?? AuthorizationStatus.Granted;
        log.Info($"Permission status: {status}");
        switch (status)
        {
            case AuthorizationStatus.NotDetermined when await Request(service!, visit):
                InitializeRecorder();
                break;
            case AuthorizationStatus.NotDetermined:
                ShowPopupPermission(visit);
                break;
            case AuthorizationStatus.Denied:
                log.Info("User denied recording permission. Opening settings.");
                ShowPopupPermission(visit);
                break;
            case AuthorizationStatus.Granted:
                InitializeRecorder();
                log.Info("User has already granted recording permission.");
                break;
        }
    }

    void InitializeRecorder()
    {
        log.Info("Initialize");
        Scene.Recorder.Initialize();
        log.Info("GotoStart");
        Raise(new BEPV03Event(GameEvent.Init));
    }
}
