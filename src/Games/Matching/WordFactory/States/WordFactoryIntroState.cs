using Pivran.Game.Helper;

namespace Pivran.Game.WordFactory;

public sealed record IntroDependency(
    LogoCtrl LogoCtrl, AudioClip AudioClipNameGame, AudioClip MusicBgr, DecorGearBgrCtrl DecorGearBgrCtrl);

/// <summary>Says the game's name under its logo.</summary>
public sealed class WordFactoryIntroState : GameState<IntroDependency>
{
    protected override StepName? LoggedAs => new("WordFactoryIntroState", "OnEnter");

    protected override async Task Visit(CancellationToken visit)
    {
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.MusicBgr, loop: true);
        Scene.DecorGearBgrCtrl.SetActiveDecor(false);
        await PlayAudioHelper.PlayAudio(Scene.AudioClipNameGame, visit);
        await Scene.LogoCtrl.FadeOutLogo(visit);
        Scene.DecorGearBgrCtrl.SetActiveDecor(true);
        Raise(new StateChannel(StateStatus.GamePlayStart));
    }
}
