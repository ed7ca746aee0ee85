namespace Pivran.Support.NativeBridge.Models;

// The payloads of what the module sends. Their members are spelled as the host reads them.

public sealed record OpenWebViewRequest(string url, string? title);

public sealed record GetRemoteConfigRequest(string key, string valueType);

public sealed record ShareMediaRequest(string mediaPath, string message);

public sealed record ShareCashbackStreakRequest(int streakCount);

public sealed record ShareStoryRequest(string? Id, string? Title, string? UrlImage);

public sealed record RequestNotificationPermissionRequest(bool check_only = false, bool open_settings_if_blocked = true);

public sealed record AirbridgeSemanticProperties(string? action = null, string? label = null, int? value = null);

public sealed record PushEventRequest(
    string stream_name, string event_name, AirbridgeSemanticProperties semantic_properties,
    IReadOnlyDictionary<string, object?> custom_properties, bool is_push_airbridge, bool is_push_kinesis);

public sealed record EventTarnelScreenView(string? screen_key);

public sealed record EventTarnelScreenClick(string screen_key, string element_id, string element_label, string? action_id);

public sealed record EventTarnelStatusSuccess(string action_id, string screen_key, string element_id, string element_label);

public sealed record EventTarnelStatusFail(
    string action_id, string error_message, string screen_key, string element_id, string element_label);

public sealed record EventTarnelOperation(
    string operation, string operation_key, string? content_type = null, string? content_id = null, string? story_id = null,
    long size_bytes = 0, string? failure_reason = null, string? error_message = null, string? failed_step = null,
    float progress = -1, string? extra_json = null);
