namespace Pivran.Game.LetMakeFirework;

/// <summary>The puff of smoke of a wrong answer. It ends unseen.</summary>
public sealed class BoomController : Component
{
    [Scene] SkeletonGraphic boom;
    [Scene] AnimationReference anim;

    public void SetPosition(Vector2 position) => Owner.Position = position;

    public void SetActive(bool isActive) => Owner.SetActive(isActive);

    public void PlayAnim() => AnimationManager.PlayAnimationOnce(boom, anim);
}
