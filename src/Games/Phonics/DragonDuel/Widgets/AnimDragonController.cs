namespace Pivran.Game.DozurudaDerOvover;

/// <summary>
/// The dragon's movements. Def1 is his laugh; Def2 and Def3 are how he takes an attack from the front and the back.
/// </summary>
public sealed class AnimDragonController : Component
{
    [Scene] SkeletonGraphic animDragon;
    [Scene] AnimationReference idle, die, die2, fly, breathFire, def1, def21, def22, def23, def31, def32, def33;

    /// <summary>What follows a movement that plays once is left out when another one replaces it.</summary>
    public void StartAnimDragon(AnimationReference movement, Action? done = null, bool loop = false)
    {
        if (animDragon.Play(movement, loop) is { } playing && !loop) playing.Completed += _ => done?.Invoke();
    }

    /// <summary>Back to the pose that he was drawn in, so that the next movement does not blend from the last.</summary>
    public void InitAnim()
    {
        ClearAnimDragon();
        animDragon.Skeleton.SetToSetupPose();
    }

    public void ClearAnimDragon() => animDragon.State.ClearTrack(0);

    public void AnimDragonIdle() => StartAnimDragon(idle, loop: true);

    public void AnimDragonFly(Action? done = null)
    {
        StartAnimDragon(fly, done);
        animDragon.ApplyNow();
    }

    public Task AnimDragonBreathFire(CancellationToken cancel) => animDragon.Perform(breathFire, cancel);

    public void AnimDragonDef1() => StartAnimDragon(def1, loop: true);

    public void AnimDragonDef21(Action? done = null) => StartAnimDragon(def21, done);

    public void AnimDragonDef22() => StartAnimDragon(def22, loop: true);

    public void AnimDragonDef23(Action? done = null) => StartAnimDragon(def23, done);

    public void AnimDragonDef31(Action? done = null) => StartAnimDragon(def31, done);

    public void AnimDragonDef32() => StartAnimDragon(def32, loop: true);

    public void AnimDragonDef33(Action? done = null) => StartAnimDragon(def33, done);

    /// <summary>He drops, and sleeps on.</summary>
    public void AnimDragondie(Action? done = null) => StartAnimDragon(die, () =>
    {
        StartAnimDragon(die2, loop: true);
        done?.Invoke();
    });
}
