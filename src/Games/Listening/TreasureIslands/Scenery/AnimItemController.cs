namespace Pivran.Game.ZodaroviRizu;

/// <summary>Loops a movement while it is shown.</summary>
public sealed class AnimItemController : Component
{
    [Scene] SkeletonGraphic animItem;
    [Scene] AnimationReference activeloop;
    [Scene] float animationSpeed = 1;

    protected override void OnEnable()
    {
        animItem.TimeScale = animationSpeed;
        animItem.Play(activeloop, loop: true);
    }

    protected override void OnDisable() => animItem.State.SetEmptyAnimation(0, mixDuration: 0);
}
