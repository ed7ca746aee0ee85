using Pivran.Game.Helper;

namespace Pivran.PivranGo.BERS01BrickLayer;

public enum BERS01PivranState { IDLE, RUN, SMASH, WAVE, STOP, CRY, HAPPY, LOOK, WOW_LEFT, WOW_RIGHT, CONGRATULATIONS }

/// <summary>Zur, who rides up on each layer and hammers its missing brick in.</summary>
public sealed class BERS01Pivran : Component
{
    const float WorldUnitsPerSecond = 5, BlowSeconds = 0.6f;

    [Scene] SkeletonGraphic skeleton;
    [Scene] AudioClip audioSmash, audioRun;

    BERS01Layer? layerFollow;
    bool shouldFollow;

    public void SetState(BERS01PivranState state)
    {
        switch (state)
        {
            case BERS01PivranState.IDLE: skeleton.Play("zurDefault", loop: true); break;
            case BERS01PivranState.RUN: Run(); break;
            case BERS01PivranState.SMASH: Smash().Forget(); break;
            case BERS01PivranState.WAVE: skeleton.Play("zurWave"); break;
            case BERS01PivranState.STOP: skeleton.Act("zurstop"); break;
            case BERS01PivranState.CRY: skeleton.Act("zurSad"); break;
            case BERS01PivranState.HAPPY: skeleton.Act("zurHappy"); break;
            case BERS01PivranState.CONGRATULATIONS: skeleton.Play("zurCongratulations"); break;
            case BERS01PivranState.WOW_LEFT:
                skeleton.Play("zurWowLeft")!.Completed += _ => SetState(BERS01PivranState.WOW_RIGHT);
                break;
            case BERS01PivranState.WOW_RIGHT:
                skeleton.Play("zurWowRight");
                skeleton.Queue("zurWowRightLoop", loop: true);
                break;
        }
    }

    /// <summary>Runs there and comes to a halt.</summary>
    public async Task TraverseX(float x, CancellationToken cancel)
    {
        SetState(BERS01PivranState.RUN);
        await Owner.MoveXTo(x, Math.Abs(x - Owner.Position.X) / WorldUnitsPerSecond).Eased(Ease.Linear).Await(cancel);
        await skeleton.Perform("zurstop", cancel);
    }

    public void SetDirection(float x) => Owner.Scale = new(Owner.Position.X < x ? 1 : -1, 1);

    public void UpdatePosition(Vector2 position)
    {
        Owner.Position = position;
        SetState(BERS01PivranState.IDLE);
    }

    public void SetLayerFollow(BERS01Layer layer) => layerFollow = layer;

    public void Follow(bool follows) => shouldFollow = follows;

    protected override void OnLateFrame()
    {
        if (shouldFollow && layerFollow is not null)
            Owner.Position = layerFollow.GetMovingPosition(0) with { X = Owner.Position.X };
    }

    void Run()
    {
        PlayAudioHelper.PlayAudio(audioRun);
        skeleton.Play("zurRunLoop", loop: true)!.Completed += _ =>
        {
            SoundManager.Instance.StopFxOneShot();
            PlayAudioHelper.PlayAudio(audioRun);
        };
    }

    async Task Smash()
    {
        skeleton.Play("zurSmash");
        await Wait.Seconds(BlowSeconds, DestroyToken);
        PlayAudioHelper.PlayAudio(audioSmash);
        BERS01Event.Report(PlayEvent.ItemSmashed);
    }
}
