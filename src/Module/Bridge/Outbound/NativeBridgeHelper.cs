using Newtonsoft.Json.Linq;
using Pivran.Config;
using Pivran.Course;
using Pivran.Service.Helper;
using Pivran.Support.NativeBridge.Models;

namespace Pivran.Support.NativeBridge;

/// <summary>
/// What the module can ask of its host. Until the bridge service exists every operation logs an error, sends nothing and
/// never calls back.
/// </summary>
public sealed class NativeBridgeHelper
{
    static readonly TaggedLog log = new("[NativeBridgeHelper]");

    static readonly Lock _lock = new();
    static NativeBridgeHelper? _instance;

    INativeBridge? _nativeBridgeService;
    TarnelToFlutterAPI? _tarnelToFlutterAPI;

    /// <summary>Each access tries to bind a front that is not bound yet.</summary>
    public static NativeBridgeHelper Instance
    {
        get
        {
            lock (_lock)
            {
                _instance ??= new NativeBridgeHelper();
                if (!_instance.IsInitialized)
                    _instance.Initialize();
                return _instance;
            }
        }
    }

    public bool IsInitialized => _tarnelToFlutterAPI is not null;

    INativeBridge? Service => EnsureInitialized() ? _nativeBridgeService : null;
    TarnelToFlutterAPI? Api => EnsureInitialized() ? _tarnelToFlutterAPI : null;

    static NativeBridgeHelper() => Runtime.OnReset(() => _instance = null);

    public void RegisterFlutterEvent(string eventType, Action<JToken?> callback) =>
        Service?.RegisterNativeRequest(eventType, callback);

    public void UnregisterFlutterEvent(string eventType, Action<JToken?> callback) =>
        Service?.UnregisterNativeRequest(eventType, callback);

    public void OpenListProfile() => Api?.OpenListProfile();

    public void OpenWebView(string url, string? title) => Api?.OpenWebView(url, title);

    public void ShowQRScan() => Api?.ShowQRScan();

    /// <summary>The host replies only when a callback is given; that gets the reply as it came.</summary>
    public void ShareMedia(string? mediaPath, string? message = null, Action<JToken?>? onResponse = null) =>
        Api?.ShareMedia(mediaPath, message, onResponse);

    public void ShareCashbackStreak(int streakCount) => Api?.ShareCashbackStreak(streakCount);

    /// <summary>Only while the child's quota allows another story.</summary>
    public void OpenCreateAIStory()
    {
        if (AIGenStoryCreationStatusCache.CanAccessAIGenStoryScreen())
            Api?.OpenCreateAIStory();
        else
            log.Info("No AI story can be created now. Next available at: "
                + (AIGenStoryCreationStatusCache.GetCreationStatus()?.NextAvailableAt ?? "unknown"));
    }

    public void ShareStory(string? id, string? title, string? urlImage) => Api?.ShareStory(id, title, urlImage);

    public void GetUser(Action<GetUserResponse?>? onResponse) => Api?.GetUser(onResponse);

    public void GetProfile(Action<GetProfileResponse?>? onResponse) => Api?.GetProfile(onResponse);

    public void GetContext(Action<GetContextResponse?>? onResponse) => Api?.GetContext(onResponse);

    public void GetConfigContent(Action<GetConfigContentResponse?>? onResponse) => Api?.GetConfigContent(onResponse);

    public void GetRemoteConfig(string key, Action<GetRemoteConfigResponse?>? onResponse, string valueType = "string") =>
        Api?.GetRemoteConfig(key, onResponse, valueType);

    public void GetLeaveContactStatus(Action<GetLeaveContactStatusResponse?>? onResponse) =>
        Api?.GetLeaveContactStatus(onResponse);

    public void RequestNotificationPermission(
        Action<RequestNotificationPermissionResponse>? onResponse, bool checkOnly = false, bool openSettingsIfBlocked = true) =>
        Api?.RequestNotificationPermission(onResponse, checkOnly, openSettingsIfBlocked);

    public void OpenAppSettings(Action<OpenAppSettingsResponse>? onResponse = null) => Api?.OpenAppSettings(onResponse);

    public void GetCashbackParticipant(Action<GetCashbackParticipantResponse?>? onResponse) =>
        Api?.GetCashbackParticipant(onResponse);

    /// <summary>Whether the parent sent the form is noted in <see cref="CashbackData"/>.</summary>
    public void OpenClaimCashbackForm() => Api?.OpenClaimCashbackForm(reply =>
    {
        log.Info($"OpenClaimCashbackForm status: {reply?.status}");
        CashbackData.HasSubmittedClaimCashbackForm = reply?.isBankInfoSubmitted ?? false;
    });

    public Task<bool> HasSubmittedClaimCashbackForm()
    {
        if (Api is not { } api)
            return Task.FromResult(false);

        var submitted = new TaskCompletionSource<bool>();
        api.HasSubmittedClaimCashbackForm(reply => submitted.TrySetResult(reply?.isBankInfoSubmitted ?? false));
        return HostPatience.Await(submitted.Task);
    }

    public void PushEvent(
        string eventName, AirbridgeSemanticProperties? semanticProperties, IReadOnlyDictionary<string, object?>? customProperties,
        bool isPushAirbridge, bool isPushKinesis) =>
        Api?.PushEvent(eventName, semanticProperties, customProperties, isPushAirbridge, isPushKinesis);

    public void PushEventTarnelScreenView(string? screenKey) => Api?.PushEventTarnelScreenView(new(screenKey));

    public void PushEventTarnelScreenClick(string screenKey, string elementId, string elementLabel, string? actionId) =>
        Api?.PushEventTarnelScreenClick(new(screenKey, elementId, elementLabel, actionId));

    public void PushEventTarnelStatusSuccess(string actionId, string screenKey, string elementId, string elementLabel) =>
        Api?.PushEventTarnelStatusSuccess(new(actionId, screenKey, elementId, elementLabel));

    public void PushEventTarnelStatusFail(
        string actionId, string errorMessage, string screenKey, string elementId, string elementLabel) =>
        Api?.PushEventTarnelStatusFail(new(actionId, errorMessage, screenKey, elementId, elementLabel));

    public void PushEventTarnelOperationStart(EventTarnelOperation payload) => Api?.PushEventTarnelOperationStart(payload);

    public void PushEventTarnelOperationSucceed(EventTarnelOperation payload) => Api?.PushEventTarnelOperationSucceed(payload);

    public void PushEventTarnelOperationFail(EventTarnelOperation payload) => Api?.PushEventTarnelOperationFail(payload);

    void Initialize()
    {
        _nativeBridgeService = SupportSystem.Find<INativeBridge>(SupportSystem.ServiceIDs.NativeBridge);
        _tarnelToFlutterAPI = _nativeBridgeService?.GetTarnelToFlutterAPI();
        if (_nativeBridgeService is null)
            log.Error("Failed to get NativeBridgeService from SupportSystem");
        else if (_tarnelToFlutterAPI is null)
            log.Error("Failed to get TarnelToFlutterAPI instance");
        else
            log.Info("Successfully initialized");
    }

    bool EnsureInitialized()
    {
        if (!IsInitialized)
            log.Error("Helper not properly initialized. Service may not be available.");
        return IsInitialized;
    }
}
