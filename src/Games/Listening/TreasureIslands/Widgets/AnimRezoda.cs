namespace Pivran.Game.ZodaroviRizu;

/// <summary>The treasure seeker, played by Casie. After each movement she stands idle.</summary>
public sealed class AnimRezoda : Component
{
    const float JumpSeconds = 1.1f, LandingSeconds = 0.95f;

    [Scene] SkeletonGraphic animRezoda;

    public void AnimIdle() => animRezoda.Play("idle", loop: true);

    public void Act(string movement) => animRezoda.Act(movement);

    public async Task Perform(string movement, CancellationToken cancel)
    {
        await animRezoda.Perform(movement, cancel);
        AnimIdle();
    }

    /// <summary>Ends as her feet touch down, a little before the jump does.</summary>
    public Task RezodaJumNextPoint(SceneObject target, CancellationToken cancel)
    {
        Act("jump");
        Owner.MoveTo(target.Position, JumpSeconds).Eased(Ease.InOutCubic);
        return Wait.UnscaledSeconds(LandingSeconds, cancel);
    }

    public void Move(float x, float seconds) => Owner.MoveXTo(x, seconds).Eased(Ease.InOutSine);
}
