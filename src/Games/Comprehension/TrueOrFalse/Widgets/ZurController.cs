/*
 * Plays Zur's animations and moves him between a given place and the one he woke at. Idle lays a
 * looping blink over a looping base, while each movement goes through PlayOnce, whose task lets
 * the caller wait for its end.
 */
namespace Pivran.Game.LetMakeFirework;

/// <summary>Zur between the two crates. He blinks on a second track, whatever else he does.</summary>
public sealed class ZurController : Component
{
    const float BlinkAlpha = 1.3f;

    [Scene] SkeletonGraphic max;
    [Scene] AnimationReference idle, blink, left, leftCorrect, leftFail, right, rightCorrect, rightFail;

    Vector2 originPos;

    public void PlayAnimZurIdle() =>
        PlayTwoAnimationMixed(idle, blink, BlinkAlpha, isLoopBase: true, isLoopOverlay: true);

    /// <summary>Zur lights the left crate.</summary>
    public Task PlayAnimationLeft(CancellationToken cancel) => PlayOnce(left, cancel);

    public Task PlayAnimationLeftCorrect(CancellationToken cancel) => PlayOnce(leftCorrect, cancel);

    public Task PlayAnimationLeftFail(CancellationToken cancel) => PlayOnce(leftFail, cancel);

    public Task PlayAnimationRigh(CancellationToken cancel) => PlayOnce(right, cancel);

    public Task PlayAnimationRighCorrect(CancellationToken cancel) => PlayOnce(rightCorrect, cancel);

    public Task PlayAnimationRighFail(CancellationToken cancel) => PlayOnce(rightFail, cancel);

    /// <summary>Without a position he goes back to where he began.</summary>
    public void SetPositionForZur(Vector2? position = null) => Owner.Position = position ?? originPos;

    protected override void OnWake()
    {
        PlayAnimZurIdle();
        // Read before anyone moves him, since SetPositionForZur without an argument comes back to
        // this value.
        originPos = Owner.Position;
    }

    void PlayTwoAnimationMixed(
        AnimationReference animBase, AnimationReference animOverlay, float overlayAlpha, bool isLoopBase, bool isLoopOverlay)
    {
        // Clears what earlier calls left on the tracks, so that base and blink start together.
        max.State.ClearTracks();
        max.Play(animBase, isLoopBase);
        max.State.SetAnimation(1, animOverlay, isLoopOverlay)!.Alpha = overlayAlpha;
    }

    /// <summary>
    /// Without an entry there is nothing to wait for and the task ends at once, so a caller's next
    /// step may follow immediately. Cancelling ends the wait.
    /// </summary>
    async Task PlayOnce(AnimationReference movement, CancellationToken cancel)
    {
        if (AnimationManager.PlayAnimationOnce(max, movement) is { } entry) await entry.UntilCompleted(cancel);
    }
}
