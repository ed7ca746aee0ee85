/*
 * Brings in what InitState hid or moved away: board, arrow and snowman fade up while the sign
 * travels to its original anchor. None of these tweens is awaited, so they run on into
 * GamePlayState.
 */
using Pivran.Game.Helper;

namespace Pivran.Game.FunMazes;

public sealed record IntroDependency(
    BoardGameController BoardGameController, BoxController BoxController, EffectImageFadeController ArrowEffectFade,
    EffectImageFadeController SnowmanEffectFade, AudioClip BackgroundAudioClip, AudioClip SlideAudioClip,
    IntroConfig IntroConfig);

/// <summary>Starts bringing everything in. Play begins at once.</summary>
public sealed class IntroState : GameState<IntroDependency>
{
    protected override Task Visit(CancellationToken visit)
    {
        // One duration for all four movements, so that they end together.
        var seconds = Scene.IntroConfig.TimeFade;
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.BackgroundAudioClip, loop: true);
        Scene.BoardGameController.Fade(seconds, 1);
        Scene.ArrowEffectFade.Fade(seconds, 1);
        Scene.SnowmanEffectFade.Fade(seconds, 1);
        Scene.BoxController.MoveTo(seconds, Scene.BoxController.OriginalAnchor);
        PlayAudioHelper.PlayAudio(Scene.SlideAudioClip);
        Raise(new StateChannel(StateStatus.IntroFinish));
        return Task.CompletedTask;
    }
}
