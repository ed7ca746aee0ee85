using Newtonsoft.Json.Linq;
using Pivran.Diagnostics;
using Pivran.Service.Helper;
using Pivran.Support;
using Pivran.Support.NativeBridge;
using Pivran.User;
using PivranBase.Observer;

namespace Pivran.Course;

/// <summary>
/// The first state: waits for the services, then for the host to say which child is here. Each later child boots anew.
/// </summary>
public sealed class CheckInitSystemState : AsyncFSMState
{
    static readonly TaggedLog consentLog = new("[OstrelConsentBootstrap]");
    static readonly TaggedLog log = new("[GetDataFlutterState]");

    /// <summary>The profiles that the host named before the module was ready for them.</summary>
    readonly Queue<JToken?> earlyProfiles = [];
    bool isReady, hostAnswers;

    public override void OnEnter()
    {
        base.OnEnter();
        Device.KeepAwake = true;
        Monitoring.HasTrackingConsent = true;
        consentLog.Info("Applied tracking consent: Granted");

        // The handler stays for the whole run; entering again must not add a second.
        NativeBridgeHelper.Instance.UnregisterFlutterEvent("change_profile", HandleChangeProfile);
        NativeBridgeHelper.Instance.RegisterFlutterEvent("change_profile", HandleChangeProfile);
        GetReady().Forget();
    }

    async Task GetReady()
    {
        await WaitUntil(() => SupportSystem.HasInstance);
        await WaitUntil(() => LoadingSceneHelper.Instance.IsReady());

        GetConfigContentAsync();
        isReady = true;

        // Begun first, since an early profile ends this visit, and the wait with it.
        var waiting = RunAsyncTask(AwaitHost);
        while (earlyProfiles.TryDequeue(out var payload))
            HandleChangeProfile(payload);
        await waiting;
    }

    /// <summary>
    /// The child may come late, since the host may have to ask for it first. But a host that says nothing at all has failed.
    /// </summary>
    async Task AwaitHost(CancellationToken visit)
    {
        while (!await HostPatience.Expect(() => hostAnswers, visit))
        {
            await SilentHost.Show(() => hostAnswers, visit);
            if (!hostAnswers)
                GetConfigContentAsync();
        }
    }

    /// <summary>The boot does not wait for this answer.</summary>
    void GetConfigContentAsync() => NativeBridgeHelper.Instance.GetConfigContent(content =>
    {
        hostAnswers = true;
        if (content is null)
            log.Error("Failed to get config content data from Flutter");
        UserData.InitializeConfigContent(content);
    });

    void HandleChangeProfile(JToken? payload)
    {
        if (!isReady)
        {
            earlyProfiles.Enqueue(payload);
            return;
        }

        // A family that chooses its language first would lose the greeting.
        SupportSystem.Find<TooltipManager>(SupportSystem.ServiceIDs.TooltipManager)?.PostponeActiveFlow();
        FlutterToTarnelHandlers.HandleChangeProfile(payload);
        FinishState();
    }

    Task WaitUntil(Func<bool> condition) => RunAsyncTask(visit => Wait.Until(condition, visit));

    static void FinishState() => ObserverManager.TriggerEvent(new StateChannel(StateName.CheckInitSystem, StateStatus.Finish));
}
