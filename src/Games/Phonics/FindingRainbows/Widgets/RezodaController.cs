/*
 * Moves and animates the companion for the game's states. The movements return their tween so that
 * a state can await the arrival, while most animations are started and left to run. The wow
 * animation comes in two halves, and the caller decides how long it loops between them.
 */
using Pivran.Game.Helper;

namespace Pivran.Game.FindingRainbows;

/// <summary>The child's companion, played by Casie, who sails the sky in an umbrella.</summary>
public sealed class RezodaController : Component
{
    [Scene] SceneObject pointMoveDown, pointMoveLeftDown;
    [Scene] SkeletonGraphic rezoda;
    [Scene] AnimationReference hello, correct, wrong, wowStart, wowLoop, wowEnd, idle;

    public void Scale(float scale, float seconds) => Owner.ScaleTo(scale, seconds).Eased(Ease.Linear);

    public Tween MoveDown(float seconds) => Move(pointMoveDown, seconds);

    public Tween MoveLeftDown(float seconds) => Move(pointMoveLeftDown, seconds);

    public async Task PlayAnimationHello(CancellationToken cancel)
    {
        // Waits for the greeting to play through before idle starts, since idle would otherwise
        // take its place at once.
        await SpineAnimationHelper.PlayAnimationAsync(rezoda, hello, cancellationToken: cancel);
        rezoda.Play(idle, loop: true);
    }

    public void PlayAnimationCorrect() => rezoda.Act(correct);

    public void PlayAnimationWrong() => rezoda.Act(wrong);

    /// <summary>She goes on wondering until <see cref="PlayAnimationWowEnd"/>.</summary>
    public void PlayAnimationWowStart()
    {
        rezoda.Play(wowStart);
        // Queued rather than played, so that the loop follows the opening animation instead of
        // replacing it.
        rezoda.Queue(wowLoop, loop: true);
    }

    public void PlayAnimationWowEnd() => rezoda.Act(wowEnd);

    Tween Move(SceneObject point, float seconds) => Owner.MoveTo(point.Position, seconds).Eased(Ease.OutCubic);
}
