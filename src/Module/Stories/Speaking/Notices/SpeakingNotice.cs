using Pivran.Support.Notification;

namespace Pivran.Manager.Story.Shared;

/// <summary>The toasts that say why the child cannot be scored or filmed. The story goes on beneath them.</summary>
static class SpeakingNotice
{
    public const string NoMicrophone = "NotificationNoMicrophone", NoScoring = "NotificationNoScoring";
    public const string NoEncoder = "NotificationNoFilmEncoder", FilmNotSaved = "NotificationFilmNotSaved";

    const float Seconds = 7;

    static string? last;
    static double lastEndsAt;

    static SpeakingNotice() => Runtime.OnReset(() => last = null);

    /// <summary>A child who keeps trying does not queue the same toast over and over.</summary>
    public static void Show(string address)
    {
        if (address == last && Clock.Time < lastEndsAt)
            return;

        last = address;
        lastEndsAt = Clock.Time + Seconds;
        NotificationHelper.Instance.ShowNotification(new()
        {
            TemplateAddress = address,
            Position = NotificationPosition.BottomLeft,
            Duration = Seconds,
        });
    }
}
