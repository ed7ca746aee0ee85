using System.Globalization;
using Pivran.User;

namespace Pivran.Support.Email;

/// <summary>When a parent may be asked for an address: after some learning, once a day, and twice for an account.</summary>
public static class SelectEmailPopupPolicy
{
    const int MostShowings = 2;

    static readonly TaggedLog log = new("[SelectEmailPopupPolicy]");

    static bool _activityCompletedThisVisit;

    static SelectEmailPopupPolicy() => Runtime.OnReset(() => _activityCompletedThisVisit = false);

    static string LastShownKey => $"popup_select_email_last_shown_acc{UserData.UserID}";

    static string ShownCountKey => $"popup_select_email_shown_count_acc{UserData.UserID}";

    static string Today => Clock.Now.ToString("yyyyMMdd", CultureInfo.InvariantCulture);

    public static int GetShownCount() => Preferences.GetInt(ShownCountKey);

    public static string GetLastShownDate() => Preferences.GetString(LastShownKey);

    public static void OnActivityCompleted()
    {
        _activityCompletedThisVisit = true;
        log.Info("Activity completed this visit");
    }

    public static bool ShouldShow()
    {
        var refusal = FindRefusal();
        log.Info(refusal is null ? "ShouldShow=true" : $"ShouldShow=false: {refusal}");
        return refusal is null;
    }

    public static void OnPopupWillShow()
    {
        Preferences.SetString(LastShownKey, Today);
        Preferences.SetInt(ShownCountKey, GetShownCount() + 1);
        Preferences.Save();
        _activityCompletedThisVisit = false;
        log.Info($"Popup will show (account-wide) → shown count now {GetShownCount()}");
    }

    public static void ResetForCurrentAccount()
    {
        Preferences.Delete(LastShownKey);
        Preferences.Delete(ShownCountKey);
        Preferences.Save();
        _activityCompletedThisVisit = false;
        log.Info("Reset state for current account");
    }

    static string? FindRefusal()
    {
        if (!_activityCompletedThisVisit)
            return "no activity completed this visit";
        if (!string.IsNullOrEmpty(UserData.User.Email))
            return "user already has email";
        if (GetShownCount() >= MostShowings)
            return $"shown count {GetShownCount()} >= {MostShowings}";
        return GetLastShownDate() == Today ? "already shown today (account-wide)" : null;
    }
}
