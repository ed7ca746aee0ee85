/*
 * Checks each toast request with NotificationData.Accept and passes it, like the calls to dismiss,
 * to the notification service, which is looked up anew on every call.
 */
namespace Pivran.Support.Notification;

/// <summary>The front through which toasts are shown. While there is no toast service, requests are dropped.</summary>
public sealed class NotificationHelper
{
    const string Tag = "[NotificationHelper]";

    static readonly TaggedLog log = new(Tag);

    NotificationHelper() { }

    public static NotificationHelper Instance { get; } = new();

    public void ShowNotification(NotificationData? data)
    {
        // Accept also fills in a missing Id, so the service receives a request with both address
        // and id.
        if (NotificationData.Accept(data, Tag))
            FindService()?.ShowNotification(data);
    }

    public void DismissCurrent() => FindService()?.DismissCurrent();

    public void DismissAll() => FindService()?.DismissAll();

    static INotificationService? FindService()
    {
        var service = SupportSystem.Find<INotificationService>(SupportSystem.ServiceIDs.NotificationService);
        if (service is null)
            log.Error(SupportSystem.HasInstance ? "NotificationService not found" : "SupportSystem not available");
        return service;
    }
}
