/*
 * Moves the frog and plays its animations. Jump starts a leap to a fixed point, JumListLeap chains
 * such leaps over the moving pads, and JumpEnd follows an island in motion. A leap doesn't return
 * to idle by itself; the caller does that with AnimFrogIdle.
 */
using Pivran.Game.Helper;

namespace Pivran.Game.LeapingFrog;

public sealed class FrogController : Component
{
    public const float TIME_PER_STEP_JUMP = 0.556f;

    const float JumpSpeed = 1.5f, TouchdownSeconds = 0.356f;

    [Scene] SceneObject pointInit;
    [Scene] SkeletonGraphic animFrog;
    [Scene] string idle, jump, wink;

    public void SetPositionStart()
    {
        Owner.Position = pointInit.Position;
        AnimFrogIdle();
    }

    public void AnimFrogIdle()
    {
        // Undoes the 1.5 speed that a leap sets.
        animFrog.TimeScale = 1;
        animFrog.Play(idle, loop: true);
        // The wink loops on a track of its own, on top of the idle loop.
        animFrog.State.SetAnimation(1, wink, loop: true);
    }

    /// <summary>One leap's movement; where it leads is up to the caller.</summary>
    public void AnimFrogJump()
    {
        animFrog.TimeScale = JumpSpeed;
        animFrog.Play(jump);
    }

    public void StopAnim() => animFrog.Reinitialize();

    public Vector2 GetPosFrog() => Owner.Position;

    /// <summary>
    /// Linear like the scrolling of the row, so that both keep step when given the same distance
    /// and time.
    /// </summary>
    public void MoveNextFrog(float x, float time) => Owner.MoveAnchoredXTo(Owner.AnchoredPosition.X + x, time).Eased(Ease.Linear);

    public Tween Jump(Vector2 pointEnd)
    {
        AnimFrogJump();
        return Owner.MoveTo(pointEnd, TIME_PER_STEP_JUMP).Eased(Ease.InOutSine);
    }

    /// <summary>Leaps from pad to pad while the row moves: it aims <paramref name="x1"/> units beside each.</summary>
    public async Task JumListLeap(List<LeapController> listleap, AudioClip sound, float x1, CancellationToken token)
    {
        // The distance is in the frog's own units, while pad positions are in world space.
        var offset = Owner.DirectionToWorld(new(x1, 0));
        foreach (var pad in listleap)
        {
            var leap = Jump(pad.Owner.Position + offset);
            // Sound and dip come at 0.356 of 0.556 seconds, about 0.2 before the movement ends;
            // the loop then waits for the rest.
            await Wait.Seconds(TouchdownSeconds, token);
            PlayAudioHelper.PlayAudio(sound);
            pad.AnimLeap();
            await Wait.While(() => leap.IsActive, token);
        }
    }

    /// <summary>Leaps on to an island that may still be moving.</summary>
    public Task JumpEnd(SpaceLandController island, CancellationToken token)
    {
        var from = Owner.Position;
        AnimFrogJump();
        return Tweens.Number(0, 1, TIME_PER_STEP_JUMP, Place).Eased(Ease.InOutSine).For(Owner).Await(token);

        // Reads the island's position at each step, so the frog lands on it wherever it has moved
        // by then.
        void Place(float share) => Owner.Position = Vector2.Lerp(from, island.GetFirstSlicePosition(), share);
    }
}
