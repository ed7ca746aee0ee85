using Pivran.Game.Helper;

namespace Pivran.Game.CactusJumble;

public sealed record IntroDependency(AudioClip SfxNameGame, AudioClip MusicGame, LogoCtrl LogoCtrl, MaskCtrl MaskCtrl);

public sealed class CactusJumbleIntroState : GameState<IntroDependency>
{
    protected override StepName? LoggedAs => new("CactusJumble", "OnEnter");

    protected override async Task Visit(CancellationToken visit)
    {
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.MusicGame, loop: true);
        await PlayAudioHelper.PlayAudio(Scene.SfxNameGame, visit);
        await Scene.LogoCtrl.FadeOutLogo().Await(visit);
        await Scene.MaskCtrl.FadeInMask().Await(visit);
        Raise(new StateChannel(StateStatus.GamePlayStart));
    }
}
