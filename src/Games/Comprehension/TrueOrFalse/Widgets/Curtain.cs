namespace Pivran.Game.LetMakeFirework;

/// <summary>The dark that hides a change of scene.</summary>
public sealed class Curtain : Component
{
    public Tween Close() => FadeTo(1);

    public Tween Open() => FadeTo(0);

    Tween FadeTo(float alpha)
    {
        var dark = Owner.Require<Image>();
        dark.KillTweens();
        return dark.FadeTo(alpha, 0.5f).Eased(Ease.Linear);
    }
}
