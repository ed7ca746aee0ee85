namespace Pivran.Support.Tutoring;

/// <summary>How often the promotion has bothered the family. All children of a device share it.</summary>
public static class TutoringCooldowns
{
    const string PopupShownKey = "TutoringPopup.LastShownUtcTicks", CloseCountKey = "TutoringPopup.CloseCount";
    const string TooltipShownKey = "TutoringTooltip.LastShownUtcTicks";
    const int LargestCount = 1000;

    public static int CloseCount => Preferences.GetInt(CloseCountKey);

    public static bool HasPopupRested => HasPassed(TimeSpan.FromDays(3), PopupShownKey);

    public static bool HasTooltipRested => HasPassed(TimeSpan.FromDays(1), TooltipShownKey);

    public static void NotePopupShown()
    {
        Preferences.SetString(PopupShownKey, $"{Clock.UtcNow.UtcTicks}");
        Preferences.Save();
    }

    public static void NotePopupClosed()
    {
        Preferences.SetInt(CloseCountKey, (int)Math.Clamp(CloseCount + 1L, 0, LargestCount));
        Preferences.Save();
    }

    public static void ResetPopup()
    {
        Preferences.Delete(PopupShownKey);
        Preferences.SetInt(CloseCountKey, 0);
        Preferences.Save();
    }

    public static void ResetTooltip()
    {
        Preferences.Delete(TooltipShownKey);
        Preferences.Save();
    }

    static bool HasPassed(TimeSpan rest, string key) =>
        !long.TryParse(Preferences.GetString(key), out var shown) || shown <= Clock.UtcNow.UtcTicks - rest.Ticks;
}
