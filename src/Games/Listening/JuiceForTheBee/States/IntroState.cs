using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.RidozAzo;

public sealed record IntroStateDependency(
    IntroConfig IntroConfig, SceneObject PointBeeAppear, SceneObject PointBeeStart, SceneObject PointBeeIntro, BeeController Bee,
    SmokeIntroController SmokeIntro, Image BackCover, SceneObject MapIntro, BlenderController Blender);

/// <summary>The hungry bee smells fruit, dashes off, and arrives at the blender in the orchard.</summary>
public sealed class IntroState : GameState<IntroStateDependency>
{
    const int TIME_DELAY = 500;
    const float ALPHA_BACK_COVER = 0.85f, FlightSeconds = 2, CoverSeconds = 0.25f;

    protected override string LeftEarlyWarning => new StepName("IntroState", "OnEnter").Canceled;

    protected override async Task Visit(CancellationToken visit)
    {
        await SmellTheFruit(visit);
        await ChangePlace(visit);
        await FlyIn(visit);
        await PlayAudioHelper.PlayAudio(Scene.IntroConfig.AudioCTA, visit);
        Raise(new StateChannel(StateName.Status.IntroFinish));
    }

    static void StopSound() => ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_SOUND));

    async Task SmellTheFruit(CancellationToken visit)
    {
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.IntroConfig.AudioBackground1, loop: true);
        Scene.Bee.MoveIn(Scene.PointBeeIntro.Position, FlightSeconds);
        var intro = Scene.Bee.PlayAnimIntro();
        await Wait.Milliseconds(250, visit);
        Scene.SmokeIntro.PlayAnimIntro();
        await intro.UntilCompleted(visit);
        AfterPlayAnimIntro();
    }

    void AfterPlayAnimIntro()
    {
        Scene.Bee.SetPositionStart(Scene.PointBeeStart);
        Scene.Bee.ResetLocalScale();
        Scene.Bee.PlayAnimFly();
    }

    async Task ChangePlace(CancellationToken visit)
    {
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.FADE_OUT_MUSIC, volume: 0, duration: 0.5f, () =>
        {
            if (visit.IsCancellationRequested) return;
            SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.IntroConfig.AudioBackground2, loop: true);
        }));
        await Wait.Milliseconds(TIME_DELAY, visit);

        Scene.BackCover.Owner.SetActive(true);
        await Scene.BackCover.FadeTo(1, CoverSeconds).Eased(Ease.Linear).Await(visit);
        Scene.MapIntro.SetActive(false);
        Scene.Blender.Owner.SetActive(true);
        Scene.BackCover.FadeTo(0, CoverSeconds).Eased(Ease.Linear);
        await Wait.Milliseconds(TIME_DELAY, visit);
    }

    async Task FlyIn(CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.IntroConfig.SfxBeeFly, isShareAudioSource: true);
        await Scene.Bee.MoveIn(Scene.PointBeeAppear.Position, FlightSeconds).Await(visit);
        Scene.Bee.PlayAnimBeeIdle();
        StopSound();
        Scene.BackCover.Color = Scene.BackCover.Color with { A = ALPHA_BACK_COVER };
        Scene.BackCover.Owner.SetActive(false);
    }
}
