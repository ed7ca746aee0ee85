namespace Pivran.Game.ZodaroviRizu;

/// <summary>The treasure seeker, played by Casie. After each movement she stands idle.</summary>
public sealed class AnimRezoda : Component
{
    const float JumpSeconds = 1.1f, LandingSeconds = 0.95f;

    [Scene] SkeletonGraphic animRezoda;
    [Scene] AnimationReference jump, wrong, funwin1, funwin2, angry1, angry2, correct1, idle, worry, eyeblink;
    [Scene] AnimationReference seefishflyLeft, seefishflyRight;

    public void SetPosRezoda(SceneObject place) => Owner.Position = place.Position;

    public void AnimIdle() => animRezoda.Play(idle, loop: true);

    public Task AnimJumb(CancellationToken cancel) => StartAnimRezoda(jump, cancel);

    public Task RezodaEyeBlink(CancellationToken cancel) => StartAnimRezoda(eyeblink, cancel);

    public Task RezodaFunWin1(CancellationToken cancel) => StartAnimRezoda(funwin1, cancel);

    public Task RezodaFunWin2(CancellationToken cancel) => StartAnimRezoda(funwin2, cancel);

    public Task AnimRezodaWorry(CancellationToken cancel) => StartAnew(worry, cancel);

    public Task AnimCorrect(CancellationToken cancel) => StartAnew(correct1, cancel);

    public Task AnimWrong(CancellationToken cancel) => StartAnew(wrong, cancel);

    public Task RezodaAngry1(CancellationToken cancel) => StartAnew(angry1, cancel);

    public Task RezodaAngry2(CancellationToken cancel) => StartAnew(angry2, cancel);

    public Task AnimSeeFishLeft(CancellationToken cancel) => StartAnew(seefishflyLeft, cancel);

    public Task AnimSeeFishRight(CancellationToken cancel) => StartAnew(seefishflyRight, cancel);

    /// <summary>Back to the pose that she was drawn in.</summary>
    public void InitAnim() => animRezoda.Reinitialize();

    /// <summary>Ends as her feet touch down, a little before the jump does.</summary>
    public Task RezodaJumNextPoint(SceneObject target, CancellationToken cancel)
    {
        animRezoda.Act(jump);
        Owner.MoveTo(target.Position, JumpSeconds).Eased(Ease.InOutCubic);
        return Wait.UnscaledSeconds(LandingSeconds, cancel);
    }

    public void Move(float x, float seconds) => Owner.MoveXTo(x, seconds).Eased(Ease.InOutSine);

    /// <summary>Plays once and waits for the end.</summary>
    public Task StartAnimRezoda(AnimationReference movement, CancellationToken cancel)
    {
        animRezoda.TimeScale = 1;
        if (animRezoda.HasAnimation(movement)) animRezoda.Act(movement);
        else DebugPivran.Log(() => $"NOT FOND{movement}");
        return Wait.Seconds(animRezoda.DurationOf(movement), cancel);
    }

    Task StartAnew(AnimationReference movement, CancellationToken cancel)
    {
        InitAnim();
        return StartAnimRezoda(movement, cancel);
    }
}
