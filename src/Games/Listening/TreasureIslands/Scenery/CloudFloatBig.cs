namespace Pivran.Game.ZodaroviRizu;

/// <summary>Bobs and swells while it is shown.</summary>
public class CloudFloatBig : Component
{
    [Scene] protected float moveY = 2, scaleAmount = 0.02f;
    [Scene] float duration = 1, scaleDuration = 2;

    protected override void OnEnable()
    {
        Repeat(Owner.MoveLocalYTo(Owner.LocalPosition.Y + moveY, duration));
        Repeat(Owner.ScaleTo(Owner.Scale * (1 + scaleAmount), scaleDuration));
    }

    protected override void OnDisable() => Owner.KillTweens();

    static void Repeat(Tween tween) => tween.Eased(Ease.InOutSine).Looped(Tween.Forever, LoopMode.ThereAndBack);
}

public sealed class CloudFloatSmall : CloudFloatBig
{
    public CloudFloatSmall()
    {
        moveY = 3;
        scaleAmount = 0.05f;
    }
}
