namespace Pivran.Game.DozurudaDerOvover;

public sealed class AnimZurController : Component
{
    [Scene] SkeletonGraphic animZur;
    [Scene] AnimationReference happy, wrong, attack1, attack2, attack3, moveAttack, run, idle;

    /// <summary>Mirrored, he looks to the left.</summary>
    public void StartAnimZur(AnimationReference movement, bool loop = false, bool mirrored = false)
    {
        Owner.Scale = Vector2.Abs(Owner.Scale) * new Vector2(mirrored ? -1 : 1, 1);
        if (animZur.Play(movement, loop) is null) DebugPivran.Log(() => "NOT FOUND");
    }

    /// <summary>Back to the pose that he was drawn in, so that the next movement does not blend from the last.</summary>
    public void InitAnim()
    {
        animZur.State.ClearTracks();
        animZur.Skeleton.SetToSetupPose();
    }

    public void AnimZurIdle() => StartAnimZur(idle, loop: true);

    public void AnimZurRun() => StartAnimZur(run, loop: true);

    public void AnimZurMove() => StartAnimZur(moveAttack);

    public void AnimZurWrong() => StartAnimZur(wrong);

    public void AnimZurAttack1() => StartAnimZur(attack1, loop: true);

    public void AnimZurAttack2() => StartAnimZur(attack2, loop: true);

    public void AnimZurAttack3() => StartAnimZur(attack3, loop: true, mirrored: true);

    public Task AnimZurHappy(CancellationToken cancel)
    {
        StartAnimZur(happy);
        return Wait.Seconds(animZur.DurationOf(happy), cancel);
    }
}
