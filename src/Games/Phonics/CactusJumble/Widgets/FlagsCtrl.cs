namespace Pivran.Game.CactusJumble;

/// <summary>The paper flags and lamps of the fiesta.</summary>
public sealed class FlagsCtrl : Component
{
    [Scene] SkeletonGraphic skeleton;
    [Scene] AnimationReference flag, light;

    public void SetAnimFlags()
    {
        Owner.SetActive(true);
        skeleton.State.ClearTracks();
        skeleton.State.SetAnimation(0, flag, loop: true);
        skeleton.State.SetAnimation(1, light, loop: true);
    }

    public void DeactiveEffectFlags() => Owner.SetActive(false);
}
