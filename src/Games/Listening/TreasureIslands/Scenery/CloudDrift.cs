namespace Pivran.Game.ZodaroviRizu;

/// <summary>Drifts a little way and back while it is shown.</summary>
public sealed class CloudDrift : Component
{
    [Scene] float moveDistanceX = 1, moveDistanceY = 0.5f, duration = 5;
    [Scene] Ease easeType = Ease.InOutSine;

    Vector2 originalPos;

    protected override void OnEnable()
    {
        originalPos = Owner.LocalPosition;
        Owner.MoveLocalTo(originalPos + new Vector2(moveDistanceX, moveDistanceY), duration).Eased(easeType)
            .Looped(Tween.Forever, LoopMode.ThereAndBack).Unscaled();
    }

    protected override void OnDisable()
    {
        Owner.KillTweens();
        Owner.LocalPosition = originalPos;
    }
}
