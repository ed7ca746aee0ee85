using Newtonsoft.Json.Linq;
using Pivran.Config;
using Pivran.Diagnostics;
using Pivran.Support.NativeBridge.Models;

namespace Pivran.Support.NativeBridge;

/// <summary>
/// Each message that the module sends, typed, with what its caller gets when the reply is missing or unreadable.
/// </summary>
public sealed class TarnelToFlutterAPI(NativeBridge bridge)
{
    static readonly TaggedLog log = new("[TarnelToFlutterAPI]");

    static readonly HashSet<string> LearningEvents = new(StringComparer.OrdinalIgnoreCase)
    {
        "qz_learn_start", "qz_learn", "qz_learn_activity", "qz_click_favorite", "qz_change_level", "qz_update_level",
        "qz_learn_stories_task_v2",
    };

    public static string GetStreamNameForEvent(string eventName)
    {
        if (!LearningEvents.Contains(eventName))
            return "app_event_xq";

        return EnvironmentConfig.CurrentEnvironment == Config.Environment.Dev ? "dev_app_event" : "app_event";
    }

    public void OpenListProfile() => Send("open_list_profile");

    public void ShowQRScan() => Send("show_qr_scan");

    public void OpenCreateAIStory() => Send("open_create_story_ai");

    /// <summary>Addresses come from servers, and a host hands them to its system: only web pages are passed on.</summary>
    public void OpenWebView(string url, string? title)
    {
        if (Uri.TryCreate(url, UriKind.Absolute, out var address) && address.Scheme is "http" or "https")
            Send("open_web_view", new OpenWebViewRequest(url, title));
        else
            log.Error("OpenWebView: not a web address");
    }

    public void ShareMedia(string? mediaPath, string? message, Action<JToken?>? onResponse)
    {
        if (string.IsNullOrEmpty(mediaPath))
        {
            log.Error("ShareMedia: mediaPath is null or empty");
            return;
        }

        var request = new ShareMediaRequest(mediaPath, message ?? "");
        if (onResponse is null)
            Send("share_media", request);
        else
            bridge.SendToNative("share_media", request, onResponse);
    }

    public void ShareCashbackStreak(int streakCount) =>
        Send("share_cashback_streak", new ShareCashbackStreakRequest(streakCount));

    public void ShareStory(string? id, string? title, string? urlImage) =>
        Send("share_story", new ShareStoryRequest(id, title, urlImage));

    public void GetUser(Action<GetUserResponse?>? onResponse) => Ask("get_user", null, onResponse);

    public void GetProfile(Action<GetProfileResponse?>? onResponse) => Ask("get_profile", null, onResponse);

    public void GetContext(Action<GetContextResponse?>? onResponse) => Ask("get_context", null, onResponse);

    public void GetConfigContent(Action<GetConfigContentResponse?>? onResponse) => Ask("get_config_content", null, onResponse);

    public void GetRemoteConfig(string key, Action<GetRemoteConfigResponse?>? onResponse, string valueType) =>
        Ask("get_remote_config_value", new GetRemoteConfigRequest(key, valueType), onResponse,
            unreadable: error => new("error", null, error));

    public void GetLeaveContactStatus(Action<GetLeaveContactStatusResponse?>? onResponse) =>
        Ask("get_leave_contact_status", null, onResponse, unreadable: _ => new(false, "", 0));

    public void RequestNotificationPermission(
        Action<RequestNotificationPermissionResponse>? onResponse, bool checkOnly, bool openSettingsIfBlocked) =>
        Ask<RequestNotificationPermissionResponse>(
            "request_notification_permission", new RequestNotificationPermissionRequest(checkOnly, openSettingsIfBlocked),
            reply => onResponse?.Invoke(reply ?? new(false, false, false)));

    public void OpenAppSettings(Action<OpenAppSettingsResponse>? onResponse) =>
        Ask<OpenAppSettingsResponse>("open_app_settings", null, reply => onResponse?.Invoke(reply ?? new(opened: false)));

    public void GetCashbackParticipant(Action<GetCashbackParticipantResponse?>? onResponse) =>
        Ask("get_cashback_participant", null, onResponse, unreadable: _ => new(false), missing: () =>
        {
            log.Warning("get_cashback_participant: Response is null");
            return new(false);
        });

    public void OpenClaimCashbackForm(Action<OpenClaimCashbackFormResponse?>? onResponse) =>
        AskAboutClaimForm("open_claim_cashback_form", onResponse, error => new("error", false, error));

    public void HasSubmittedClaimCashbackForm(Action<HasSubmittedClaimCashbackFormResponse?>? onResponse) =>
        AskAboutClaimForm("has_submitted_claim_cashback_form", onResponse, error => new("error", false, error));

    public void PushEvent(
        string eventName, AirbridgeSemanticProperties? semanticProperties, IReadOnlyDictionary<string, object?>? customProperties,
        bool isPushAirbridge, bool isPushKinesis) =>
        Send("push_event", new PushEventRequest(
            GetStreamNameForEvent(eventName), eventName, semanticProperties ?? new(),
            customProperties ?? new Dictionary<string, object?>(), isPushAirbridge, isPushKinesis));

    public void PushEventTarnelScreenView(EventTarnelScreenView view) => Send("tarnel_screen_view", view);

    public void PushEventTarnelScreenClick(EventTarnelScreenClick click) => Send("tarnel_screen_click", click);

    public void PushEventTarnelStatusSuccess(EventTarnelStatusSuccess status) => Send("tarnel_status_success", status);

    public void PushEventTarnelStatusFail(EventTarnelStatusFail status) => Send("tarnel_status_fail", status);

    public void PushEventTarnelOperationStart(EventTarnelOperation payload) => Send("tarnel_operation_start", payload);

    public void PushEventTarnelOperationSucceed(EventTarnelOperation payload) => Send("tarnel_operation_succeed", payload);

    public void PushEventTarnelOperationFail(EventTarnelOperation payload) => Send("tarnel_operation_fail", payload);

    void Send(string type, object? payload = null) => bridge.SendToNative(type, payload);

    void AskAboutClaimForm<T>(string type, Action<T?>? onResponse, Func<string, T> failure) where T : class =>
        Ask(type, null, onResponse, unreadable: failure, missing: () =>
        {
            log.Error($"{type}: Response is null");
            return failure("Response is null");
        });

    /// <summary>The caller gets null for a reply that is no object, and for the two failures that have no stand-in.</summary>
    void Ask<T>(string type, object? request, Action<T?>? onResponse, Func<string, T>? unreadable = null, Func<T>? missing = null)
        where T : class
    {
        bridge.SendToNative(type, request, payload => onResponse?.Invoke(payload is null ? missing?.Invoke() : Read(payload)));

        T? Read(JToken payload)
        {
            try
            {
                return (payload as JObject)?.ToObject<T>();
            }
            catch (Exception error)
            {
                log.Error($"Error parsing {typeof(T).Name}: {PrivateData.Scrub(error.Message)}");
                return unreadable?.Invoke(error.Message);
            }
        }
    }
}
