using Pivran.Support.Notification;

namespace Pivran.Manager.Story.Shared;

/// <summary>The toasts that say why the child cannot be scored or filmed. The story goes on beneath them.</summary>
static class SpeakingNotice
{
    public const string NoMicrophone = "NotificationNoMicrophone", NoScoring = "NotificationNoScoring";
    public const string NoEncoder = "NotificationNoFilmEncoder", FilmNotSaved = "NotificationFilmNotSaved";

    public static void Show(string address) => NoticeToast.Show(address);
}
