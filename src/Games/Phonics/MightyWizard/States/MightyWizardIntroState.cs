using Pivran.Game.Helper;

namespace Pivran.Game.MightyWizard;

public sealed record MightyWizardIntroDependency(
    ZurCharacterCtrl CharacterCtrl, PotCtrl PotCtrl, AudioClip SfxIntro, AudioClip MusicBgr, AudioClip SfxBGM, AudioClip SfxFire,
    AudioClip SfxBoilingPot);

/// <summary>Starts the sounds of the room, which last as long as the game, and lets Zur greet the child.</summary>
public sealed class MightyWizardIntroState : GameState<MightyWizardIntroDependency>
{
    protected override StepName? LoggedAs => new("MightyWizard", "OnEnter");

    protected override async Task Visit(CancellationToken visit)
    {
        Scene.CharacterCtrl.SetLoopAnimCastMagic();
        Scene.PotCtrl.SetAnimPotIdle();
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.MusicBgr, loop: true);
        foreach (var noise in (AudioClip[])[Scene.SfxBGM, Scene.SfxFire, Scene.SfxBoilingPot])
            SoundCommand.Play(SoundChannel.PLAY_SOUND_LOOP_NEW_OBJECT, noise, loop: true);

        await PlayAudioHelper.PlayAudio(Scene.SfxIntro, visit);
        Raise(new StateChannel(StateStatus.GamePlayStart));
    }
}
