namespace Pivran.Game.LetMakeFirework;

/// <summary>The puff of smoke of a wrong answer. It ends unseen.</summary>
public sealed class BoomController : Component
{
    [Scene] SkeletonGraphic boom;
    [Scene] AnimationReference anim;

    public void PlayAnim(Vector2 position)
    {
        Owner.Position = position;
        Owner.SetActive(true);
        AnimationManager.PlayAnimationOnce(boom, anim);
    }
}
