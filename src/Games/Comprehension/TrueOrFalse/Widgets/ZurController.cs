namespace Pivran.Game.LetMakeFirework;

/// <summary>Zur between the two crates. He blinks on a second track, whatever else he does.</summary>
public sealed class ZurController : Component
{
    const float BlinkAlpha = 1.3f;

    [Scene] SkeletonGraphic max;
    [Scene] AnimationReference idle, blink, left, leftCorrect, leftFail, right, rightCorrect, rightFail;

    Vector2 originPos;

    public void PlayAnimZurIdle()
    {
        max.State.ClearTracks();
        max.Play(idle, loop: true);
        max.State.SetAnimation(1, blink, loop: true)!.Alpha = BlinkAlpha;
    }

    public TrackEntry Light(bool onTheRight) => PlayOnce(onTheRight ? right : left);

    public TrackEntry Fall(bool onTheRight) => PlayOnce(onTheRight ? rightFail : leftFail);

    public void Cheer(bool onTheRight) => PlayOnce(onTheRight ? rightCorrect : leftCorrect).Completed += _ => PlayAnimZurIdle();

    /// <summary>Without a position he goes back to where he began.</summary>
    public void SetPositionForZur(Vector2? position) => Owner.Position = position ?? originPos;

    protected override void OnWake()
    {
        PlayAnimZurIdle();
        originPos = Owner.Position;
    }

    TrackEntry PlayOnce(AnimationReference movement) => AnimationManager.PlayAnimationOnce(max, movement);
}
