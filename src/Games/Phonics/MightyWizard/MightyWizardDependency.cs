using PivranBase.Guiding;

namespace Pivran.Game.MightyWizard;

[Scene] public sealed record DataConfig(Audio Audio);

[Scene]
public sealed record Audio(
    AudioClip MusicBgr, AudioClip SfxBgr, AudioClip SfxIntro, AudioClip SfxCTA, AudioClip SfxCorrect, AudioClip SfxDrag,
    AudioClip SfxBoilingPot, AudioClip SfxFire, AudioClip SfxPourWater, AudioClip SfxShowWord, AudioClip SfxZurCastMagic,
    AudioClip SfxZurGrimace, AudioClip SfxPop, AudioClip SfxOutroExplode, AudioClip SfxOutroZur);

public sealed class MightyWizardDependency : Dependency
{
    [Scene] DataConfig dataConfig;
    [Scene] ZurCharacterCtrl characterCtrl;
    [Scene] PotCtrl potCtrl;
    [Scene] BottlesCtrl bottlesCtrl;
    [Scene] WordsCtrl wordsCtrl;
    [Scene] ResultTurnCtrl resultTurnCtrl;
    [Scene] GuidingController guidingController;
    [Scene] BackGroundCtrl backGroundCtrl;
    [Scene] Canvas canvasBgr, canvasGameplay;

    Audio Audio => dataConfig.Audio;

    public override T GetStateData<T>() => Serve<T>(
        () => new MightyWizardInitDependency(characterCtrl, potCtrl, backGroundCtrl, canvasBgr, canvasGameplay),
        () => new MightyWizardIntroDependency(
            characterCtrl, potCtrl, Audio.SfxIntro, Audio.MusicBgr, SfxBGM: Audio.SfxBgr, Audio.SfxFire, Audio.SfxBoilingPot),
        () => new MightyWizardGamePlayDependency(
            characterCtrl, bottlesCtrl, potCtrl, wordsCtrl, resultTurnCtrl, guidingController, Audio.SfxCTA, Audio.SfxPop,
            Audio.SfxDrag, Audio.SfxCorrect, Audio.SfxPourWater, SfxCastMagic: Audio.SfxZurCastMagic, Audio.SfxShowWord,
            Audio.SfxZurGrimace),
        () => new MightyWizardEndGameDependency(
            potCtrl, resultTurnCtrl, characterCtrl, Audio.SfxOutroExplode, Audio.SfxOutroZur));
}
