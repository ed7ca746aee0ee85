using Pivran.Game.Helper;

namespace Pivran.Game.MightyWizard;

public sealed record MightyWizardIntroDependency(ZurCharacterCtrl CharacterCtrl, Audio Audio);

/// <summary>Starts the sounds of the room, which last as long as the game, and lets Zur greet the child.</summary>
public sealed class MightyWizardIntroState : GameState<MightyWizardIntroDependency>
{
    protected override string LeftEarlyWarning => "MightyWizard.OnEnter Canceled.";

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        var audio = Scene.Audio;
        Scene.CharacterCtrl.SetLoopAnimCastMagic();
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, audio.MusicBgr, loop: true);
        foreach (var noise in (AudioClip[])[audio.SfxBgr, audio.SfxFire, audio.SfxBoilingPot])
            SoundCommand.Play(SoundChannel.PLAY_SOUND_LOOP_NEW_OBJECT, noise, loop: true);

        await PlayAudioHelper.PlayAudio(audio.SfxIntro, visit);
        Raise(new StateChannel(StateStatus.GamePlayStart));
    }
}
