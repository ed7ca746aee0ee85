namespace Pivran.Support.Notification;

public interface INotificationService
{
    void ShowNotification(NotificationData? data);

    void DismissCurrent();

    /// <summary>Also drops the waiting toasts, without their callbacks.</summary>
    void DismissAll();
}
