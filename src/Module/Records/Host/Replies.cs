using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Pivran.Support.NativeBridge.Models;

// The payloads of the host's replies. Their members are spelled as the host writes them; it may leave any of them out.

public sealed record GetUserResponse(string? token, int user_id, bool bg_music_visible, bool show_look_back, string? email);

public sealed record GetProfileResponse(int id, string? name, string? avatar_path, int child_age, long time_created);

public sealed record GetContextResponse(
    int? deviceId, string? os, string? versionApp, int appId, string? deviceType,
    string? languageId, bool isDebug, string? environment, string? deviceInfo, string? countryCode);

public sealed record GetConfigContentResponse(PopupAppLaunchResponse? popupTutoring, ButtonConfig? buttonTutoring);

public sealed record PopupAppLaunchResponse(Dictionary<string, string>? banner, Dictionary<string, string>? button);

public sealed record ButtonConfig(
    Dictionary<string, string>? button, Dictionary<string, string>? title, Dictionary<string, string>? detail);

public sealed record GetRemoteConfigResponse(string? status, JToken? value, string? error_message)
{
    [JsonIgnore] public bool IsSuccess => status == "success";
}

public sealed record GetLeaveContactStatusResponse(bool haveLeaveContact, string? mergePhone, long timeUpdate);

public sealed record RequestNotificationPermissionResponse(bool granted, bool opened_settings, bool can_ask);

public sealed record OpenAppSettingsResponse(bool opened);

public sealed record OpenClaimCashbackFormResponse(string? status, bool isBankInfoSubmitted, string? error_message);

public sealed record HasSubmittedClaimCashbackFormResponse(string? status, bool isBankInfoSubmitted, string? error_message);

public sealed record GetCashbackParticipantResponse(bool is_cashback_participant);
