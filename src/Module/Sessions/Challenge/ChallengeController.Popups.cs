using Pivran.Support;
using Pivran.Tracking;
using Pivran.User;

namespace Pivran.Manager.ReadingChallenge;

// The rules once for each child, a popup for each gift, and after the last one the celebration and the certificate.
public sealed partial class ChallengeController
{
    public const string PLAYER_PREFS_RULES_POPUP_KEY = "ReadingChallengeRulesShown";
    const float RulesPatienceSeconds = 3;

    /// <summary>Gifts open while a story hides this screen, and are shown when it is back.</summary>
    readonly Queue<int> pendingGiftPopupQueue = [];

    static PopupHelper Popups => PopupHelper.Instance;

    public static string GetRulesPopupKeyForCurrentProfile() => $"{PLAYER_PREFS_RULES_POPUP_KEY}_{UserData.ProfileID}";

    static IEnumerator<Yield> ShowChallengeRulesPopupWhenReady()
    {
        var deadline = Clock.Time + RulesPatienceSeconds;
        while (!Popups.IsServiceReady() && Clock.Time < deadline)
            yield return Yield.Frame;
        TryShow<PopupChallengeRules>(onPushed: _ => RememberRulesPopup());
    }

    /// <summary>Only once they are on screen: a child who leaves while they load will see them at the next visit.</summary>
    static void RememberRulesPopup()
    {
        Preferences.SetInt(GetRulesPopupKeyForCurrentProfile(), 1);
        Preferences.Save();
    }

    static void TryShow<T>(Action<PopupBase>? onPushed = null, Action? onClosed = null) where T : PopupBase
    {
        if (Popups.IsServiceReady())
            Popups.ShowPopup<T>(onPushed: onPushed, onClosed: onClosed);
        else
            log.Warning($"Không thể hiển thị {typeof(T).Name} vì PopupService chưa sẵn sàng.");
    }

    void TryShowChallengeRulesPopupOnce()
    {
        if (Preferences.GetInt(GetRulesPopupKeyForCurrentProfile()) != 1)
            StartRoutine(ShowChallengeRulesPopupWhenReady());
    }

    void OnGiftBoxOpened(int giftIndex)
    {
        DebugPivran.Log(() => $"Đã mở hộp quà {giftIndex + 1}!");
        EnqueuePendingGiftPopup(giftIndex);
        ProcessPendingGiftPopups();
    }

    void EnqueuePendingGiftPopup(int giftIndex)
    {
        if (!pendingGiftPopupQueue.Contains(giftIndex))
            pendingGiftPopupQueue.Enqueue(giftIndex);
    }

    void ProcessPendingGiftPopups()
    {
        while (IsLive && Popups.IsServiceReady() && pendingGiftPopupQueue.TryDequeue(out var giftIndex))
            DisplayGiftRewardPopup(giftIndex);
    }

    void DisplayGiftRewardPopup(int giftIndex)
    {
        Dictionary<string, object?> gift = new()
        {
            [PopupGift.DataKeyGiftName] = GetGiftName(giftIndex),
            [PopupGift.DataKeyGiftSprite] = GetGiftSprite(giftIndex),
            [PopupGift.DataKeyGiftBoxPopupSprite] = giftBoxes[giftIndex].GetGiftBoxPopupSprite(),
            [PopupGift.DataKeyTreeState] = challengeProgress.GetOpenedGiftsCount(),
        };
        Popups.ShowPopup<PopupGift>(gift, onClosed: () => OnClosedGiftRewardPopup(giftIndex));
    }

    /// <summary>The key of a text, or else the name itself.</summary>
    string GetGiftName(int giftIndex) =>
        giftBoxes[giftIndex].GetGiftNameKey() is { Length: > 0 } key ? key : $"Gift {giftIndex + 1}";

    /// <summary>Popups also close when the host takes the child elsewhere, and then no further one follows.</summary>
    void OnClosedGiftRewardPopup(int giftIndex)
    {
        if (IsLive && giftIndex >= TOTAL_GIFTS - 1 && challengeProgress.GetOpenedGiftsCount() >= TOTAL_GIFTS)
            TryShow<PopupOpenFullGift>(onClosed: ShowCertificate);
    }

    void OnCertificateButtonClicked()
    {
        if (!Popups.IsBusy())
            ShowCertificate();
    }

    void ShowCertificate()
    {
        if (!IsLive)
            return;

        EventTrackingHelper.Instance.PushEventReadingChallengeClickCertificate();
        Popups.ShowPopup<PopupChallengeCerfiticate>();
    }
}
