using Pivran.Game.Helper;

namespace Pivran.Game.BEIV01Dinosaur;

/// <summary>On Zur: a touch anywhere makes him jump.</summary>
public sealed class BEIV01UserInput : Component
{
    const string MAX_JUMP = "Zur jump ver2", ZUR_RUN = "Zur run", ZUR_WAITS = "pointRight";
    const float JumpHeight = 120, RiseSeconds = 0.5f, JumpVolume = 0.7f;

    [Scene] AudioClip audioZurMove, audioJump;
    [Scene] LoopBackGround loopBackGround;

    Tween? jump;

    [Scene] public SkeletonGraphic SkeletonZur { get; set; }

    /// <summary>Touches make him jump.</summary>
    public bool IsInput { get; set; }

    /// <summary>The world stands still and waits for the next touch.</summary>
    public bool IsEndGuiding { get; private set; }

    /// <summary>Keeps up a way of running, with the sound of his steps.</summary>
    public void Run(string movement = ZUR_RUN) => SkeletonZur.Play(movement, loop: true)!.Completed +=
        _ => PlayAudioHelper.PlayAudio(audioZurMove, isShareAudioSource: true);

    /// <summary>Stands before the word until the next touch. A jump that is under way ends first.</summary>
    public void AwaitTouch()
    {
        IsInput = true;
        IsEndGuiding = true;
        if (SkeletonZur.CurrentAnimation != MAX_JUMP) Resume();
    }

    protected override void OnFrame()
    {
        if (!IsInput || jump is { IsActive: true } || !Input.PrimaryWentDown) return;
        if (IsEndGuiding) EndGuiding();

        var ground = Owner.AnchoredPosition.Y;
        SoundCommand.Play(SoundChannel.PLAY_SOUND_NEW_OBJECT, audioJump, JumpVolume);
        SkeletonZur.Play(MAX_JUMP)!.Completed += _ => Resume();
        jump = new Sequence()
            .Then(Owner.MoveAnchoredYTo(ground + JumpHeight, RiseSeconds))
            .Then(Owner.MoveAnchoredYTo(ground, RiseSeconds))
            .For(Owner);
    }

    void Resume()
    {
        if (IsEndGuiding) SkeletonZur.Play(ZUR_WAITS, loop: true);
        else Run();
    }

    void EndGuiding()
    {
        IsEndGuiding = false;
        loopBackGround.SetSpeed = LoopBackGround.RunningSpeed;
        SoundManager.Instance.StopFxOneShot();
    }
}
