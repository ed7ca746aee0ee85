namespace Pivran.Game.CatPuzzle;

/// <summary>A panel that covers the screen, and is hidden while it is clear.</summary>
[Requires(typeof(CanvasGroup))]
public sealed class UIFade : Component
{
    CanvasGroup Group => Owner.Require<CanvasGroup>();

    public Tween FadeIn(float duration)
    {
        Owner.SetActive(true);
        Group.Alpha = 0;
        return Group.FadeTo(1, duration);
    }

    public Tween FadeOut(float duration) => Group.FadeTo(0, duration).OnComplete(() => Owner.SetActive(false));
}
