using Pivran.Config;
using Pivran.Game.Model.SyncData;
using Pivran.Game.SyncSystem.Core;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Support.NativeBridge;
using Pivran.Support.Tutoring;
using Pivran.Tracking;
using Pivran.User;

namespace Pivran.Support.Email;

/// <summary>
/// Notes what a child finishes, and opens the e-mail popup when its policy allows and the host has sent its texts.
/// </summary>
public static class SelectEmailPopupHelper
{
    const int PopupOrder = 1000;

    static readonly TaggedLog log = new("[SelectEmailPopupHelper]");

    static bool _initialized;

    static SelectEmailPopupHelper() => Runtime.OnReset(() => _initialized = false);

    public static void Initialize()
    {
        if (_initialized)
            return;

        _initialized = true;
        SyncEventManager.Instance.OnActivityCompleted += (_, feature, id, activity) =>
            CountIf(feature == FeatureType.Lesson, $"Lesson activity completed → lessonId={id}, activity={activity}");
        SyncEventManager.Instance.OnLessonCompleted += (_, feature, id) =>
            CountIf(feature is FeatureType.AudioBook or FeatureType.Video, $"{feature} completed → lessonId={id}");
        SyncEventManager.Instance.OnLessonProgressUpdated += (_, feature, id) => CountIf(
            feature == FeatureType.Story && SyncStoryHelper.Instance.IsListeningCompleted(id),
            $"Story reading completed → lessonId={id}");
        log.Info("Initialized");
    }

    public static void CheckAndShowSelectEmailPopup(CancellationToken visit) => CheckAndShow(visit).Forget();

    /// <summary>For the QA menu: asks no policy and counts nothing.</summary>
    public static void ForceShow() => ShowRegardless().Forget();

    public static Task<Sprite?> LoadSpriteAsync(string? url) => TutoringHelper.DownloadSpriteAsync(url);

    static void CountIf(bool counts, string what)
    {
        if (!counts)
            return;

        log.Info(what);
        SelectEmailPopupPolicy.OnActivityCompleted();
    }

    static async Task CheckAndShow(CancellationToken visit)
    {
        if (!SelectEmailPopupPolicy.ShouldShow())
            return;

        if (PopupFileConfigData.Current.PopupSelectEmail is not { } config)
        {
            log.Info("Skip: PopupSelectEmail config is null");
            return;
        }

        var data = await Prepare(config);
        await DisplayCoordinator.Instance.WaitForTour(visit);

        // Another check may have shown the popup while the pictures were loading.
        if (visit.IsCancellationRequested || !SelectEmailPopupPolicy.ShouldShow())
            return;

        SelectEmailPopupPolicy.OnPopupWillShow();
        EventTrackingHelper.Instance.PushEventViewPopupEmail(UserData.UserID);
        var isSubmitted = false;
        PopupHelper.Instance.ShowPopup<PopupSelectEmail>(data, null, OnClosed, OnSubmitted, PopupOrder);
        log.Info($"PopupSelectEmail shown (profile {UserData.ProfileID})");

        void OnSubmitted(string email)
        {
            isSubmitted = true;
            Keep(email);
        }

        void OnClosed()
        {
            if (!isSubmitted)
                EventTrackingHelper.Instance.PushEventRemovePopupEmail(UserData.UserID);
        }
    }

    static async Task ShowRegardless()
    {
        var data = await Prepare(PopupFileConfigData.Current.PopupSelectEmail ?? new());
        PopupHelper.Instance.ShowPopup<PopupSelectEmail>(data, onClickButton: Keep, order: PopupOrder);
        log.Info("ForceShow — bypassed policy & config checks");
    }

    static async Task<Dictionary<string, object?>> Prepare(PopupSelectEmailFileConfig config)
    {
        var language = UserData.ContextApp.LanguageId is { Length: > 0 } chosen ? chosen : "vi";
        var banners = await Task.WhenAll(LoadSpriteAsync(Entry(config.image)), LoadSpriteAsync(Entry(config.image_success)));
        return new()
        {
            ["Banner"] = banners[0],
            ["Title"] = Entry(config.title),
            ["Content"] = Entry(config.desc),
            ["CtaButton"] = Entry(config.cta_button),
            ["BannerSuccess"] = banners[1],
            ["TitleSuccess"] = Entry(config.title_success),
            ["ContentSuccess"] = Entry(config.content_success),
            ["CtaSuccess"] = Entry(config.cta_button_success),
        };

        string Entry(Dictionary<string, string>? table) => table?.GetValueOrDefault(language) ?? "";
    }

    static void Keep(string email)
    {
        UserData.UpdateUserEmail(email);
        FlutterHelper.Instance.SendToNative("submit_email", new { email });
    }
}
