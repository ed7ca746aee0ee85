using Pivran.Game.Helper;

namespace Pivran.Game.RurazirAzEdor;

public sealed record IntroStateDependency(
    List<LanePoints> ListLanePoint, ChickenManager ChickenManager, ZurController ZurController, SceneObject PointMiddleLaneFive,
    Image BackCover, SceneObject CanvasGamePlay, IntroConfig IntroConfig);

/// <summary>The hens are loose: Zur chases them across the yard and back, and catches none.</summary>
public sealed class IntroState : GameState<IntroStateDependency>
{
    const int DELAY = 500;

    ChickenManager Hens => Scene.ChickenManager;

    ZurController Zur => Scene.ZurController;

    protected override async Task Visit(CancellationToken visit)
    {
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.IntroConfig.AudioBackgroundIntro, loop: true);
        Hens.SetLanes(Scene.ListLanePoint);
        Hens.InitTransformLane();
        await Wait.Milliseconds(50, visit);

        Run(Hens.Move);
        await ChaseThroughTheMiddle(visit);
        await ChaseInFront(visit);

        Scene.BackCover.FadeTo(1, 0.5f).Eased(Ease.Linear);
        await Wait.Milliseconds(DELAY, visit);
        Zur.Owner.SetParent(Scene.CanvasGamePlay);
        Zur.Owner.MoveToBack();
        Hens.SetActiveFalseChickenIntro();
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.IntroConfig.AudioBackgroundInGame, loop: true);
        Raise(new StateChannel(StateName.Status.IntroFinish));
    }

    async Task ChaseThroughTheMiddle(CancellationToken visit)
    {
        var (from, to) = Hens.GetTransformMiddle();
        Zur.PlayAnimRun();
        StartFootsteps();
        Hens.MoveChickenMiddle();
        await Wait.Milliseconds(DELAY, visit);
        await RunZur(from, to, seconds: 3.5f, visit);
    }

    async Task ChaseInFront(CancellationToken visit)
    {
        var (from, to) = Hens.GetTransformLaneFive();
        Zur.FlipZur();
        Zur.Owner.MoveToBack();
        Hens.MoveChickenLaneFive();
        StartFootsteps();
        await RunZur(from, Scene.PointMiddleLaneFive, seconds: 2, visit);

        Hens.MoveLoopChickenMiddle();
        await Task.WhenAll(PlayAudioHelper.PlayAudio(Scene.IntroConfig.AudioZurBreath, visit), Zur.PlayAnimStopIntro(visit));

        StartFootsteps();
        await RunZur(Scene.PointMiddleLaneFive, to, seconds: 2, visit);
    }

    void StartFootsteps() => SoundCommand.Play(SoundChannel.PLAY_SOUND_LOOP_NEW_OBJECT, Scene.IntroConfig.SfxRun, loop: true);

    /// <summary>His footsteps stop when he arrives.</summary>
    async Task RunZur(SceneObject from, SceneObject to, float seconds, CancellationToken visit)
    {
        await Zur.Move(from, to, seconds).Await(visit);
        SoundCommand.Play(SoundChannel.STOP_SOUND_LOOP_NEW_OBJECT, Scene.IntroConfig.SfxRun);
    }
}
