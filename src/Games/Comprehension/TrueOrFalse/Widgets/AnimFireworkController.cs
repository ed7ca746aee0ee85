namespace Pivran.Game.LetMakeFirework;

/// <summary>One rocket that rises and bursts.</summary>
public sealed class AnimFireworkController : Component
{
    [Scene] SkeletonGraphic firework;
    [Scene] AnimationReference anim;

    public void PlayAnim(bool isLoop) => AnimationManager.PlayAnimationOnce(firework, anim, isLoop);

    /// <summary>Twice in a row.</summary>
    public void AddAnimationFirework()
    {
        firework.Play(anim);
        firework.Queue(anim);
    }

    /// <summary>From now on it rises and bursts more slowly.</summary>
    public void SetTimeScaleAnim() => firework.TimeScale = 0.7f;

    /// <summary>It shows nothing until it is played.</summary>
    public void SetActive(bool isActive)
    {
        Owner.SetActive(isActive);
        firework.Play("unseen");
        firework.ApplyNow();
    }
}
