using Pivran.Course;
using Pivran.Support;
using Pivran.Support.PermissionService;

namespace Pivran.Manager.Story.Shared;

// Asking for the microphone, and the popups that explain a refusal.
public abstract partial class BaseStoryDetailScreenController
{
    const int PermissionPopupOrder = 100;

    protected static IPermissionService? PermissionService =>
        SupportSystem.Find<IPermissionService>(SupportSystem.ServiceIDs.PermissionService);

    static IPopupService? PopupService => SupportSystem.Find<IPopupService>(SupportSystem.ServiceIDs.PopupService);

    /// <param name="onDeclined">No grown-up wants to change that now.</param>
    protected static void ShowPopupPermission(Action? onDeclined = null)
    {
        if (PopupService is not { } popups)
            return;

        log.Info("Showing popup permission");
        popups.PushPopup(new()
        {
            popupType = typeof(PopupMicroPermission),
            order = PermissionPopupOrder,
            OnClickButton = _ => onDeclined?.Invoke(),
            OnPopupFailed = onDeclined,
        });
    }

    protected static void ShowPopupAddToPhotoPermission() =>
        PopupService?.PushPopup(new() { popupType = typeof(PopupAddToPhotoPermission), order = PermissionPopupOrder });

    /// <summary>
    /// Only a refusal on an earlier occasion brings the popup. A story is no dead end without the microphone: the child can
    /// listen, and is told why nobody hears them.
    /// </summary>
    /// <param name="goOnUnheard">Comes after a refusal, unless the grown-up goes to the settings.</param>
    protected async Task<bool> CheckRecordingPermissionAsync(Action goOnUnheard)
    {
        Log.Info("Checking recording permission.");
        var status = PermissionService?.GetMicrophoneStatus();
        Log.Info($"Permission status: {status}");
        switch (status)
        {
            case AuthorizationStatus.NotDetermined:
                Log.Info("Requesting recording permission.");
                if (await AskForMicrophone())
                    return true;
                goOnUnheard();
                return false;
            case AuthorizationStatus.Denied:
                Log.Info("User denied recording permission. Opening settings.");
                ShowPopupPermission(goOnUnheard);
                return false;
            case AuthorizationStatus.Granted:
                Log.Info("User has already granted recording permission.");
                return true;
            default:
                return false;
        }
    }

    /// <summary>Shows the system's prompt. The wait is cancelled when the screen is destroyed.</summary>
    protected async Task<bool> AskForMicrophone()
    {
        bool? answer = null;
        PermissionService!.RequestMicrophonePermission(granted => answer = granted);
        await Wait.Until(() => answer != null, DestroyToken);
        return answer == true;
    }
}
