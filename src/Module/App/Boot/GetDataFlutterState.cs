using Newtonsoft.Json.Linq;
using Pivran.Context;
using Pivran.Service.Helper;
using Pivran.Support.NativeBridge;
using Pivran.Support.NativeBridge.Models;
using Pivran.User;
using PivranBase.Observer;

namespace Pivran.Course;

/// <summary>The second state: asks the host for user, profile and context, and ends once the device has an id.</summary>
public sealed class GetDataFlutterState : AsyncFSMState
{
    const string Tag = "[GetDataFlutterState]";
    const int PopupOrder = 10000;

    static readonly TaggedLog log = new(Tag);

    /// <summary>
    /// Counts entries. The flow outlives an exit, since the module cannot run without its answers, but it yields to a newer one.
    /// </summary>
    int visit;

    /// <summary>Ends with the next entry, whose own download and popup take over.</summary>
    CancellationTokenSource? groupDownload;
    bool isFinished;

    public override void OnEnter()
    {
        base.OnEnter();
        isFinished = false;
        LoadingSceneHelper.Instance.Show();
        NativeBridgeHelper.Instance.UnregisterFlutterEvent("update_device_id", HandleUpdateDeviceId);
        groupDownload?.Cancel();
        groupDownload = new();
        DownloadRequiredAddressableGroups(groupDownload.Token).Forget();
        ProcessFlutterDataAsync(++visit).Forget();
    }

    public override void OnExit()
    {
        base.OnExit();

        // The update that follows keeps the loading screen, but the host may also have opened a home.
        if (!isFinished)
            LoadingSceneHelper.Instance.Hide();
    }

    async Task ProcessFlutterDataAsync(int thisVisit)
    {
        try
        {
            log.Info("Starting ProcessFlutterDataAsync");
            if (await GetUserAsync(thisVisit) is not { } user ||
                await GetProfileAsync(thisVisit) is not { } profile ||
                await GetContextAsync(thisVisit) is not { } context)
                return;

            UserData.Initialize(new(user), new(profile), new(context));
            if (context.deviceId is null)
                await AwaitDeviceId(thisVisit);
            else
                FinishState();
        }
        catch (OperationCanceledException)
        {
            log.Info("A newer visit has begun");
        }
        catch (Exception error)
        {
            log.Error($"Exception in ProcessFlutterDataAsync: {error.Message}");
            log.Error($"Exception StackTrace: {error.StackTrace}");
        }
    }

    Task<GetUserResponse?> GetUserAsync(int thisVisit) =>
        Ask<GetUserResponse>(NativeBridgeHelper.Instance.GetUser, "user", thisVisit);

    Task<GetProfileResponse?> GetProfileAsync(int thisVisit) =>
        Ask<GetProfileResponse>(NativeBridgeHelper.Instance.GetProfile, "profile", thisVisit);

    Task<GetContextResponse?> GetContextAsync(int thisVisit) =>
        Ask<GetContextResponse>(NativeBridgeHelper.Instance.GetContext, "context", thisVisit);

    /// <summary>Asks until the host has an answer. Null when a newer visit has begun meanwhile.</summary>
    async Task<T?> Ask<T>(Action<Action<T?>> request, string what, int thisVisit) where T : class
    {
        var replaced = groupDownload!.Token;
        while (true)
        {
            var answer = default(T);
            var hasCome = false;
            request(reply =>
            {
                answer = reply;
                hasCome = true;
            });

            await HostPatience.Expect(() => hasCome, CancellationToken.None);
            if (thisVisit != visit)
                return null;
            if (!HasAnswer())
            {
                log.Error($"Failed to get {what} data from Flutter");
                await SilentHost.Show(HasAnswer, replaced);
            }

            if (HasAnswer())
                return answer;

            bool HasAnswer() => answer is not null && !answer.Equals(new JObject().ToObject<T>());
        }
    }

    /// <summary>The device's id may follow later, but without one there is no way on.</summary>
    async Task AwaitDeviceId(int thisVisit)
    {
        var replaced = groupDownload!.Token;
        NativeBridgeHelper.Instance.RegisterFlutterEvent("update_device_id", HandleUpdateDeviceId);
        while (!await HostPatience.Expect(() => isFinished || thisVisit != visit, replaced))
        {
            await SilentHost.Show(() => isFinished, replaced);

            // The id may have come behind the popup. To finish twice would throw the child back into the boot.
            if (isFinished || await GetContextAsync(thisVisit) is not { deviceId: { } id } || isFinished)
                continue;

            TakeDeviceId(id);
        }
    }

    void HandleUpdateDeviceId(JToken? payload)
    {
        log.Info("update_device_id event received");
        if (FlutterToTarnelHandlers.Read<UpdateDeviceIdRequest>(payload, $"{Tag} update_device_id") is not { deviceId: var id })
            return;

        TakeDeviceId(id);
    }

    void TakeDeviceId(int id)
    {
        log.Info($"Updating UserData with new device ID: {id}");
        UserData.UpdateDeviceId(id);
        PivranStoryContext.DeviceID = $"{id}";
        NativeBridgeHelper.Instance.UnregisterFlutterEvent("update_device_id", HandleUpdateDeviceId);
        FinishState();
    }

    void FinishState()
    {
        isFinished = true;
        log.Info("Flutter data processing completed");
        ObserverManager.TriggerEvent(new StateChannel(StateName.GetDataFlutter, StateStatus.Finish));
    }

    /// <summary>Runs on beside the rest of the boot, so its popup may show while a later state is current.</summary>
    static async Task DownloadRequiredAddressableGroups(CancellationToken replaced)
    {
        while (!await RequiredAssetGroups.Download() && !replaced.IsCancellationRequested)
        {
            if (!await ShowNetworkErrorPopup(replaced))
                return;

            log.Info("Network error popup retry button clicked - retrying download");
        }
    }

    /// <summary>True if the child wants to try again.</summary>
    static async Task<bool> ShowNetworkErrorPopup(CancellationToken replaced)
    {
        log.Info("Showing network error popup");
        var wantsRetry = await PopupNetworkError.Ask(
            "Network Error", RequiredAssetGroups.FailureMessage, PopupOrder,
            onShown: () => log.Info("Network error popup shown successfully"), replaced);
        log.Info("Network error popup closed");
        return wantsRetry;
    }
}
