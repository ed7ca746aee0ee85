namespace Pivran.Game.DozurudaDerOvover;

/// <summary>The gate of the lair, which carries the game's name.</summary>
public sealed class NameGameController : Component
{
    [Scene] CanvasGroup canvasGroup;

    public Tween FadeOutNameGame() => canvasGroup.FadeTo(0, 1).OnComplete(() => Owner.SetActive(false));
}
