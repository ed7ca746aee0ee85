using Pivran.Config;
using Pivran.Game.Helper;
using Pivran.Support;
using Pivran.Support.NativeBridge.Models;
using Pivran.Support.Notification;
using Pivran.Tracking;
using PivranBase.Observer;

namespace Pivran.Manager.Home.AIStories;

/// <summary>While making stories is only announced, it offers once a run to tell the family when that begins.</summary>
public sealed class PopupComingSoonNotice : PopupBase, EventListener<FlutterAppStatusChangedEvent>
{
    public const string DATA_KEY_TITLE = "title", DATA_KEY_DESCRIPTION = "description";

    const string KEY_DONT_SHOW_AGAIN = "QZ_COMING_SOON_NOTICE_DONT_SHOW_AGAIN";
    const string KEY_NOTIFY_ME_CLICKED = "QZ_COMING_SOON_NOTICE_NOTIFY_ME_CLICKED";
    const string CONFIRMED_TOAST_ADDRESS = "NotificationComingSoonConfirmed";
    const float CONFIRMED_TOAST_DURATION = 4;

    static readonly TaggedLog log = new("[PopupComingSoonNotice]");

    static bool hasShownThisSession, hasWatchedTutorialVideoThisSession, hasOpenedSampleStoryThisSession;
    static string triggerSource = "unknown";

    [Scene] Text titleText, descriptionText;
    [Scene] Toggle dontShowAgainToggle;

    bool isRequestingPermission, isWaitingForSettings;

    static PopupComingSoonNotice() => Runtime.OnReset(() =>
    {
        hasShownThisSession = hasWatchedTutorialVideoThisSession = hasOpenedSampleStoryThisSession = false;
        triggerSource = "unknown";
    });

    public override string ScreenKey => "tarnel_popup_coming_soon_notice";

    public static bool CanShow() =>
        AIGenStoryConfig.IsComingSoon && (hasWatchedTutorialVideoThisSession || hasOpenedSampleStoryThisSession)
        && !SimpleStorageHelper.GetBoolForKey(KEY_DONT_SHOW_AGAIN) && !SimpleStorageHelper.GetBoolForKey(KEY_NOTIFY_ME_CLICKED);

    public static void TryShow()
    {
        if (hasShownThisSession || !CanShow())
            return;

        hasShownThisSession = true;
        PopupHelper.Instance.ShowPopup<PopupComingSoonNotice>();
        EventTrackingHelper.Instance.PushEventAIGenStoryComingSoonNotifyView(triggerSource);
    }

    public static void MarkTutorialVideoWatched(bool fromTooltip)
    {
        hasWatchedTutorialVideoThisSession = true;
        NoteSource(fromTooltip ? "tooltip_video" : "home_video");
    }

    /// <returns>True the first time in a run.</returns>
    public static bool TryMarkFirstSampleStoryOpened()
    {
        if (hasOpenedSampleStoryThisSession)
            return false;

        hasOpenedSampleStoryThisSession = true;
        NoteSource("sample_story");
        return true;
    }

    public override void Close()
    {
        if (dontShowAgainToggle.IsOn)
            SimpleStorageHelper.SetBoolForKey(KEY_DONT_SHOW_AGAIN, true);
        base.Close();
    }

    public void OnMMEvent(FlutterAppStatusChangedEvent app)
    {
        if (app.status == FlutterAppStatus.Focus && isWaitingForSettings)
            CheckAfterSettings().Forget();
    }

    protected override void OnWake() => this.ListenWhileAlive<FlutterAppStatusChangedEvent>();

    protected override void OnStart()
    {
        if (GetData<string>(DATA_KEY_TITLE) is [_, ..] title)
            titleText.Value = title;
        if (GetData<string>(DATA_KEY_DESCRIPTION) is [_, ..] description)
            descriptionText.Value = description;
        dontShowAgainToggle.IsOn = false;
    }

    static void NoteSource(string source)
    {
        if (!hasShownThisSession)
            triggerSource = source;
    }

    void TrackClick(string action) =>
        EventTrackingHelper.Instance.PushEventAIGenStoryComingSoonNotifyClick(action, dontShowAgainToggle.IsOn, triggerSource);

    void Dismiss()
    {
        TrackClick("close");
        Close();
    }

    void Later()
    {
        TrackClick("later");
        Close();
    }

    void NotifyMe()
    {
        if (isRequestingPermission)
            return;

        SimpleStorageHelper.SetBoolForKey(KEY_NOTIFY_ME_CLICKED, true);
        TrackClick("agree");
        RequestPermission().Forget();
    }

    async Task RequestPermission()
    {
        isRequestingPermission = true;
        var current = await NotificationPermission.Check();
        var answer = current.granted ? current : await NotificationPermission.Request(openSettingsIfBlocked: true);
        isRequestingPermission = false;
        if (IsDestroyed)
            return;

        log.Info($"Notification permission - granted: {answer.granted}, opened settings: {answer.opened_settings}");
        isWaitingForSettings = answer is { granted: false, opened_settings: true };
        var result = answer.granted ? "granted" : isWaitingForSettings ? "opened_settings" : "denied";
        Conclude(result, answer.granted, current.granted);
    }

    async Task CheckAfterSettings()
    {
        isWaitingForSettings = false;
        var isGranted = (await NotificationPermission.Check()).granted;
        if (IsDestroyed)
            return;

        log.Info($"Notification permission after settings - granted: {isGranted}");
        Conclude(isGranted ? "granted_after_settings" : "denied_after_settings", isGranted, wasAlreadyGranted: false);
    }

    void Conclude(string result, bool isGranted, bool wasAlreadyGranted)
    {
        EventTrackingHelper.Instance.PushEventAIGenStoryComingSoonPermission(result, wasAlreadyGranted, triggerSource);
        if (!isGranted)
            return;

        NotificationHelper.Instance.ShowNotification(new()
        {
            TemplateAddress = CONFIRMED_TOAST_ADDRESS,
            Position = NotificationPosition.BottomRight,
            Duration = CONFIRMED_TOAST_DURATION,
            OnClick = _ => NotificationHelper.Instance.DismissCurrent(),
        });
        Close();
    }
}
