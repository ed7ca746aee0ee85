namespace Pivran.Game.LetMakeFirework;

public static class AnimationManager
{
    /// <summary>A movement that the skeleton lacks closes the game, which would otherwise wait for its end for ever.</summary>
    public static TrackEntry PlayAnimationOnce(SkeletonGraphic view, AnimationReference animation) =>
        view.Play(animation) ?? throw new InvalidOperationException("Invalid skeleton or animation reference.");
}
