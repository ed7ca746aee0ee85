namespace Pivran.Game.ZodaroviRizu;

/// <summary>A glow that pulses while it is shown.</summary>
public sealed class LightWin : Component
{
    protected override void OnEnable()
    {
        Owner.Scale = new(0.6f);
        Owner.ScaleTo(1, 0.3f).Eased(Ease.InOutSine).Looped(Tween.Forever, LoopMode.ThereAndBack);
    }

    protected override void OnDisable()
    {
        Owner.KillTweens();
        Owner.Scale = Vector2.One;
    }
}
