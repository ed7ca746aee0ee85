namespace Pivran.Game.DozurudaDerOvover;

/// <summary>The gate of the lair, which carries the game's name.</summary>
public sealed class NameGameController : Component
{
    const string NAMEANIM = "loop";

    [Scene] SceneObject objectNameGame;
    [Scene] CanvasGroup canvasGroup;
    [Scene] SkeletonGraphic animFireRight, animFireLeft, animFlagRight, animFlagLeft;

    public void SetActiveNameGame(bool isShown) => objectNameGame.SetActive(isShown);

    public Tween FadeOutNameGame() => canvasGroup.FadeTo(0, 1);

    public void StartAnimFlagRight() => StartAnim(animFlagRight);

    public void StartAnimFlagLeft() => StartAnim(animFlagLeft);

    public void StartAnimFireRight() => StartAnim(animFireRight);

    public void StartAnimFireLeft() => StartAnim(animFireLeft);

    static void StartAnim(SkeletonGraphic thing) => thing.Play(NAMEANIM, loop: true);
}
