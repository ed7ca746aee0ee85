/*
 * Reports app-level events: loading, lost connections, API calls, downloads, the home screens, and
 * the campaign and email popups. Each method maps its arguments to an event name and fields and
 * leaves delivery to Push, with enums sent as their ToEventString text. Missing values are treated
 * in three ways, so check the method before relying on one: some go out as null, some as "", and
 * those wrapped in IfGiven are left out. The learning events use IfGiven too.
 */
using Pivran.Config;
using Pivran.Model.EventTracking;
using static Pivran.Model.EventTracking.EventTrackingType;

namespace Pivran.Tracking;

// The boot, the network, the homes and their promotions.
public sealed partial class EventTrackingHelper
{
    public void PushEventViewLoadingScreen(LoadingSource source, EventTrackingType targets = Airbridge) =>
        Push("qz_view_loading_screen", targets, label: source.ToEventString());

    /// <summary>
    /// Goes to Both by default, while the matching view event goes to Airbridge alone. Pass the
    /// same source to both so that their labels pair up.
    /// </summary>
    public void PushEventLoadingScreenSuccess(LoadingSource source, EventTrackingType targets = Both) =>
        Push("qz_loading_screen_success", targets, label: source.ToEventString());

    /// <summary>
    /// The module is the label and the details are parameters, where unknown ones stay null. The
    /// capital in "Error_message" is part of the key that is sent, so changing it would start a
    /// different field.
    /// </summary>
    public void PushEventLostConnection(
        string module, string? screenName, string? errorMessage, string? itemId, string? apiLink, DownloadType downloadType,
        EventTrackingType targets = Both) =>
        Push("lost_connection", targets, label: module, parameters:
        [
            ("screen_name", screenName), ("Error_message", errorMessage), ("item_id", itemId), ("api_link", apiLink),
            ("download_type", downloadType.ToEventString()),
        ]);

    /// <summary>The duration is in milliseconds; <paramref name="pvStatusCode"/> is the back end's own code.</summary>
    public void PushEventApiCall(
        string api, string responseStatus, string? responseMessage, string method, long duration, int statusCode,
        int? pvStatusCode, EventTrackingType targets = Airbridge) =>
        Push("qz_api_call", targets, label: api, parameters:
        [
            ("api", api), ("response_status", responseStatus), ("response_message", responseMessage ?? ""),
            ("method", method.ToLowerInvariant()), ("duration", duration), ("status_code", statusCode),
            .. IfGiven("pv_status_code", pvStatusCode),
        ]);

    /// <summary>
    /// A null error becomes "", so the field is present for successful downloads as well. The file
    /// name serves as the label and the full address is a parameter.
    /// </summary>
    public void PushEventDownloadFile(
        string url, string fileName, long fileSize, long duration, string status, string? errorMessage, int retryCount,
        bool isPriority, int statusCode, EventTrackingType targets = Airbridge) =>
        Push("qz_download_file", targets, label: fileName, parameters:
        [
            ("url", url), ("file_name", fileName), ("file_size", fileSize), ("duration", duration), ("status", status),
            ("error_message", errorMessage ?? ""), ("retry_count", retryCount), ("is_priority", isPriority),
            ("status_code", statusCode),
        ]);

    /// <summary>
    /// The test group is read from HomeConfig at the moment of the call, not passed in, so the
    /// configuration must be settled before this is sent.
    /// </summary>
    public void PushEventHomeScreen(LessonType lessonType, EventTrackingType targets = Airbridge) =>
        Push("qz_home_screen", targets, [("tag_test", HomeConfig.IsHomeV2 ? "giao_dien_category" : "control")],
            label: lessonType.ToEventString());

    /// <summary>
    /// The lesson type travels as the label, so only the level is a parameter.
    /// </summary>
    public void PushEventChangeLevel(LessonType lessonType, string? levelId, EventTrackingType targets = Both) =>
        Push("qz_change_level", targets, [("level_id", levelId)], label: lessonType.ToEventString());

    public void PushEventViewInfoLevel(string type, EventTrackingType targets = Airbridge) =>
        Push("qz_view_info_level", targets, [("type", type)]);

    public void PushEventViewSearchScreen(EventTrackingType targets = Airbridge) => Push("qz_view_search_screen", targets);

    public void PushEventCampaignLookbackPopUp02(EventTrackingType targets = Airbridge) =>
        Push("qz_campaign_lookback_pop_up_02", targets);

    public void PushEventCampaignLookbackClickIcon(EventTrackingType targets = Airbridge) =>
        Push("qz_campaign_lookback_click_icon", targets);

    /// <summary>
    /// The three email popup events start with "mx_", not "qz_", and share user_id, which ties
    /// viewing, removing and submitting together.
    /// </summary>
    public void PushEventViewPopupEmail(int userId, EventTrackingType targets = Both) =>
        Push("mx_view_popup_email", targets, [("user_id", userId)]);

    public void PushEventRemovePopupEmail(int userId, EventTrackingType targets = Both) =>
        Push("mx_remove_popup_email", targets, [("user_id", userId)]);

    /// <summary>
    /// Adds the profile name to the user ID; the email address itself is not among the fields.
    /// </summary>
    public void PushEventSubmitPopupEmail(int userId, string? profileName, EventTrackingType targets = Both) =>
        Push("mx_submit_popup_email", targets, [("user_id", userId), ("name", profileName)]);

    /// <summary>
    /// Returns one pair or none, to be spread into a parameter list. Null drops the key altogether,
    /// while zero is a value and is kept: a pvStatusCode of 0 is still sent.
    /// </summary>
    static (string, object?)[] IfGiven(string key, object? value) => value is null ? [] : [(key, value)];
}
