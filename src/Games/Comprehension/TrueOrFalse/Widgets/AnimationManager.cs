namespace Pivran.Game.LetMakeFirework;

public static class AnimationManager
{
    /// <summary>Null, with a warning, for a movement that the skeleton lacks.</summary>
    public static TrackEntry? PlayAnimationOnce(SkeletonGraphic view, AnimationReference animation, bool isLoop = false)
    {
        if (view.HasAnimation(animation)) return view.Play(animation, isLoop);
        Log.Warning("Invalid skeleton or animation reference.");
        return null;
    }
}
