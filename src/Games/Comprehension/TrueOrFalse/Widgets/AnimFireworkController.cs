namespace Pivran.Game.LetMakeFirework;

/// <summary>One rocket that rises and bursts.</summary>
public sealed class AnimFireworkController : Component
{
    [Scene] SkeletonGraphic firework;
    [Scene] AnimationReference anim;

    public void PlayAnim(bool isLoop, float timeScale = 1)
    {
        firework.State.TimeScale = timeScale;
        firework.Play(anim, isLoop);
    }

    /// <summary>Twice in a row.</summary>
    public void AddAnimationFirework()
    {
        firework.Play(anim);
        firework.Queue(anim);
    }

    /// <summary>It shows nothing until it is played.</summary>
    public void SetActive(bool isActive)
    {
        Owner.SetActive(isActive);
        firework.Play("unseen");
        firework.ApplyNow();
    }
}
