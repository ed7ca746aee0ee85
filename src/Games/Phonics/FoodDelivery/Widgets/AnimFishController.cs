namespace Pivran.Game.FoodDelivery;

public sealed class AnimFishController : Component
{
    [Scene] SkeletonGraphic animFish;
    [Scene] AnimationReference anim;

    public void AnimFish() => animFish.Play(anim, loop: true);

    public void PauseAnim() => animFish.Play("still");
}
