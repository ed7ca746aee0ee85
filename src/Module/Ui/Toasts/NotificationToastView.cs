/*
 * Initialize stores where the card starts and rests, Show moves it in, and Hide moves it back
 * before it calls its callback. Both go through Move, which tags its tweens with the view so that
 * Hide can stop an entrance that is still running.
 */
namespace Pivran.Support.Notification;

/// <summary>A card that slides in and out; in the centre it grows and shrinks instead.</summary>
public sealed class NotificationToastView : Component, INotificationToastView
{
    const float ANIMATION_DURATION = 0.3f;
    /// <summary>
    /// Leaving takes 0.8 × 0.3 = 0.24 seconds.
    /// </summary>
    const float HideDuration = 0.8f * ANIMATION_DURATION;

    [Scene] Button? clickButton;
    [Scene] Button? closeButton;
    [Scene] CanvasGroup? canvasGroup;

    NotificationPositionInfo? positionInfo;

    public SceneObject Rectangle => Owner;

    public void Initialize(NotificationData data, NotificationPositionInfo? positionInfo) => this.positionInfo = positionInfo;

    public void Show()
    {
        if (positionInfo is null)
            return;

        Owner.AnchoredPosition = positionInfo.InitialPosition;
        if (positionInfo.Position == NotificationPosition.Center)
            Owner.Scale = Vector2.Zero;
        canvasGroup?.Alpha = 0;
        Move(positionInfo.TargetPosition, presence: 1, ANIMATION_DURATION).Eased(Ease.OutBack);
    }

    public void Hide(Action? onComplete)
    {
        // A card that was never placed has nothing to animate, but the callback must still run,
        // because the service frees the toast in it.
        if (positionInfo is null)
        {
            onComplete?.Invoke();
            return;
        }

        // A second tap on a toast that is leaving would dismiss the next one.
        SetOnClick(null);
        Tweens.Kill(this);
        Move(positionInfo.InitialPosition, presence: 0, HideDuration).Eased(Ease.InBack).OnComplete(onComplete);
    }

    public void SetOnClick(Action<string>? onClick)
    {
        Bind(clickButton, "Click");
        Bind(closeButton, "Close");

        void Bind(Button? button, string name)
        {
            // The old listeners go first, so a repeated call replaces the action instead of adding
            // to it. With a null action the new listener does nothing.
            button?.RemoveAllListeners();
            button?.Clicked += () => onClick?.Invoke(name);
        }
    }

    /// <summary>
    /// Callers check positionInfo first. The returned tween is the slide or the scaling, so the
    /// easing and completion they add do not touch the fade.
    /// </summary>
    Tween Move(Vector2 place, float presence, float seconds)
    {
        canvasGroup?.FadeTo(presence, seconds).WithId(this);
        var grows = positionInfo!.Position == NotificationPosition.Center;
        return (grows ? Owner.ScaleTo(presence, seconds) : Owner.MoveAnchoredTo(place, seconds)).WithId(this);
    }
}
