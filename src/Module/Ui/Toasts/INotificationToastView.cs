namespace Pivran.Support.Notification;

/// <summary>What the template of a toast carries.</summary>
public interface INotificationToastView
{
    /// <summary>The object that is placed and moved.</summary>
    SceneObject Rectangle { get; }

    void Initialize(NotificationData data, NotificationPositionInfo? positionInfo);

    void Show();

    void Hide(Action? onComplete);

    void SetOnClick(Action<string>? onClick);
}
