using Pivran.Support.NativeBridge;
using Pivran.Support.NativeBridge.Models;

namespace Pivran.Manager.Home.AIStories;

/// <summary>The host's answers about notifications, for the popups that ask for them.</summary>
static class NotificationPermission
{
    public static Task<RequestNotificationPermissionResponse> Check() => Ask(checkOnly: true, openSettingsIfBlocked: true);

    public static Task<RequestNotificationPermissionResponse> Request(bool openSettingsIfBlocked) =>
        Ask(checkOnly: false, openSettingsIfBlocked);

    static Task<RequestNotificationPermissionResponse> Ask(bool checkOnly, bool openSettingsIfBlocked)
    {
        var answer = new TaskCompletionSource<RequestNotificationPermissionResponse>();
        NativeBridgeHelper.Instance.RequestNotificationPermission(answer.SetResult, checkOnly, openSettingsIfBlocked);
        return answer.Task;
    }
}
