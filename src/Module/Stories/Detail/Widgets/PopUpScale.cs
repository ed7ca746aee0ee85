namespace Pivran.Manager.Story.Shared;

/// <summary>Lets its object pop out of nothing whenever it is shown, even while game time stands still.</summary>
public sealed class PopUpScale : Component
{
    [Scene] float targetScale = 0.8f;
    [Scene] float duration = 0.25f;

    Tween? pop;

    public static float EaseOutBack(float t) => Ease.OutBack.At(t);

    protected override void OnEnable()
    {
        Owner.Scale = Vector2.Zero;
        pop = Tweens.Number(0, 1, duration, t => Owner.Scale = new(targetScale * EaseOutBack(t))).Eased(Ease.Linear).Unscaled();
    }

    protected override void OnDisable() => pop?.Kill();
}
