namespace Pivran.Game.DozurudaDerOvover;

public sealed class AnimZurController : Component
{
    [Scene] SkeletonGraphic animZur;

    /// <summary>Loops the movement, without blending from the one before.</summary>
    public void StartAfresh(string movement, bool mirrored)
    {
        Owner.Scale = Vector2.Abs(Owner.Scale) * new Vector2(mirrored ? -1 : 1, 1);
        animZur.State.ClearTracks();
        animZur.Skeleton.SetToSetupPose();
        animZur.Play(movement, loop: true);
    }

    public void AnimZurIdle() => animZur.Play("idle", loop: true);

    public void AnimZurMove() => animZur.Play("moveAttack");

    public void AnimZurWrong() => animZur.Play("wrong");

    public async Task AnimZurHappy(CancellationToken cancel)
    {
        await animZur.Perform("happy", cancel);
        AnimZurIdle();
    }
}
