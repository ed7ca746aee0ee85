using Pivran.Support.Notification;
using Pivran.Support.PermissionService;
using PivranBase.Record;

namespace Pivran.Manager.Story.Shared;

/// <summary>The toasts that say why the child cannot be scored or filmed. Story or game goes on beneath them.</summary>
public static class SpeakingNotice
{
    public const string NoMicrophone = "NotificationNoMicrophone", NotAllowed = "NotificationMicrophoneNotAllowed";
    public const string NoScoring = "NotificationNoScoring";
    public const string NoEncoder = "NotificationNoFilmEncoder", FilmNotSaved = "NotificationFilmNotSaved";

    public static void Show(string address) => NoticeToast.Show(address);

    public static void Show(RecorderErrorType error) => Show(error switch
    {
        RecorderErrorType.NETWORK => NoScoring,
        _ when PermissionService.IsMicrophoneRefused => NotAllowed,
        _ => NoMicrophone,
    });
}
