namespace Pivran.Game.ZerizOroRido;

/// <summary>A tree that sways until the game is over.</summary>
public sealed class AnimTreeController : Component
{
    [Scene] SkeletonGraphic tree;

    public void SetFreeze() => tree.TimeScale = 0;
}
