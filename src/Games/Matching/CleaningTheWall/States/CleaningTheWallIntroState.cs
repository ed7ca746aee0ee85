using Pivran.Game.Helper;

namespace Pivran.Game.CleaningTheWall;

public sealed record IntroStateDependency(TitleCard LogoGame, AudioClipConfig Audio);

/// <summary>Says the game's name, lets the title go, and tells what to do.</summary>
public sealed class CleaningTheWallIntroState : GameState<IntroStateDependency>
{
    const float ShrinkSeconds = 1, FadeSeconds = 0.5f;

    protected override string LeftEarlyWarning => "CleaningTheWall.OnEnter Canceled.";

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        await PlayAudioHelper.PlayAudio(Scene.Audio.SfxGameName, visit);
        Scene.LogoGame.Owner.ScaleTo(0, ShrinkSeconds);
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.Audio.AudioBackground, loop: true);
        await Task.WhenAll(
            Scene.LogoGame.FadeTo(0, FadeSeconds).Await(visit), PlayAudioHelper.PlayAudio(Scene.Audio.SfxIntro, visit));
        Scene.LogoGame.Owner.SetActive(false);
        Raise(new StateChannel(StateStatus.GamePlayStart));
    }
}
