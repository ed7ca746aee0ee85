/*
 * Tells tracking when the popup is seen, left for the app settings or dismissed. Show packs the
 * caller's source into the popup data under DATA_KEY_SOURCE, and Track reads it back for each of
 * these events. OpenSettings and Dismiss both report before they close the popup.
 */
using Pivran.Support;
using Pivran.Support.NativeBridge;
using Pivran.Tracking;

namespace Pivran.Manager.Home.AIStories;

/// <summary>Leads to the settings, where alone a blocked permission for notifications can be given.</summary>
public sealed class PopupNotificationPermission : PopupBase
{
    public const string DATA_KEY_SOURCE = "source";

    [Scene] Image backdrop;
    [Scene] SceneObject card;

    public override string ScreenKey => "tarnel_popup_notification_permission";

    public static void Show(string source) =>
        PopupHelper.Instance.ShowPopup<PopupNotificationPermission>(new() { [DATA_KEY_SOURCE] = source });

    public override void DoIntro(Action? callback) => FeedbackPopupAnimator.PlayIntro(backdrop, card, callback);

    public override void DoOutro(Action? callback) => FeedbackPopupAnimator.PlayOutro(backdrop, card, callback);

    protected override void OnStart() => Track("settings_popup_view");

    void OpenSettings()
    {
        Track("settings_popup_open");
        NativeBridgeHelper.Instance.OpenAppSettings();
        Close();
    }

    void Dismiss()
    {
        Track("settings_popup_close");
        Close();
    }

    /// <summary>
    /// A missing or empty source is reported as "unknown", since the pattern takes only a text of
    /// at least one character.
    /// </summary>
    void Track(string result) => EventTrackingHelper.Instance.PushEventAIGenStoryComingSoonPermission(
        result, alreadyGranted: false, GetData<string>(DATA_KEY_SOURCE) is [_, ..] source ? source : "unknown");
}
