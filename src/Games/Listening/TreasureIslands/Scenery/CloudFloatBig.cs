namespace Pivran.Game.ZodaroviRizu;

/// <summary>Bobs and swells while it is shown.</summary>
public class CloudFloatBig : Component
{
    [Scene] protected float moveY = 2, scaleAmount = 0.02f;
    [Scene] float duration = 1, scaleDuration = 2;
    [Scene] Ease easeType = Ease.InOutSine, scaleEase = Ease.InOutSine;

    protected override void OnEnable()
    {
        Repeat(Owner.MoveLocalYTo(Owner.LocalPosition.Y + moveY, duration).Eased(easeType));
        Repeat(Owner.ScaleTo(Owner.Scale * (1 + scaleAmount), scaleDuration).Eased(scaleEase));
    }

    protected override void OnDisable() => Owner.KillTweens();

    static void Repeat(Tween tween) => tween.Looped(Tween.Forever, LoopMode.ThereAndBack);
}

public sealed class CloudFloatSmall : CloudFloatBig
{
    public CloudFloatSmall()
    {
        moveY = 3;
        scaleAmount = 0.05f;
    }
}
