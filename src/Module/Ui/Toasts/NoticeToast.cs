namespace Pivran.Support.Notification;

/// <summary>A toast that only tells something. It leaves after a while, or when it is tapped.</summary>
public static class NoticeToast
{
    const float Seconds = 7;

    static string? last;
    static double lastEndsAt;

    static NoticeToast() => Runtime.OnReset(() => last = null);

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
            OnClick = _ => Dismiss(),
        });
    }

    static void Dismiss()
    {
        last = null;
        NotificationHelper.Instance.DismissCurrent();
    }
}
