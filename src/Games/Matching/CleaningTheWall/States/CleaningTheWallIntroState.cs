using Pivran.Game.Helper;

namespace Pivran.Game.CleaningTheWall;

public sealed record IntroStateDependency(
    TitleCard LogoGame, AudioClip AudioClipNameGame, AudioClip AudioClipBgr, AudioClip AudioClipIntro);

/// <summary>Says the game's name, lets the title go, and tells what to do.</summary>
public sealed class CleaningTheWallIntroState : GameState<IntroStateDependency>
{
    const float ShrinkSeconds = 1, FadeSeconds = 0.5f;

    protected override StepName? LoggedAs => new("CleaningTheWall", "OnEnter");

    protected override async Task Visit(CancellationToken visit)
    {
        Raise(new StateDragChannel(StateDragStatus.BlockDrag));
        await PlayAudioHelper.PlayAudio(Scene.AudioClipNameGame, visit);
        Scene.LogoGame.Owner.ScaleTo(0, ShrinkSeconds);
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.AudioClipBgr, loop: true);
        await Task.WhenAll(
            Scene.LogoGame.FadeTo(0, FadeSeconds).Await(visit), PlayAudioHelper.PlayAudio(Scene.AudioClipIntro, visit));
        Scene.LogoGame.Owner.SetActive(false);
        Raise(new StateChannel(StateStatus.GamePlayStart));
    }
}
