namespace Pivran.Game.FunMazes;

/// <summary>The arrow at the path's start, or the snowman at its end: each fades in with the board.</summary>
[Requires(typeof(CanvasGroup))]
public sealed class EffectImageFadeController : Component
{
    public void Fade(float duration, float value) => Owner.Require<CanvasGroup>().FadeTo(value, duration);

    public void FadeOut() => Owner.Require<CanvasGroup>().Alpha = 0;
}
