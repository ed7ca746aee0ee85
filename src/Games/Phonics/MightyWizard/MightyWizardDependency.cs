using PivranBase.Guiding;

namespace Pivran.Game.MightyWizard;

[Scene]
public sealed record Audio(
    AudioClip MusicBgr, AudioClip SfxBgr, AudioClip SfxIntro, AudioClip SfxCTA, AudioClip SfxCorrect, AudioClip SfxDrag,
    AudioClip SfxBoilingPot, AudioClip SfxFire, AudioClip SfxPourWater, AudioClip SfxShowWord, AudioClip SfxZurCastMagic,
    AudioClip SfxZurGrimace, AudioClip SfxPop, AudioClip SfxOutroExplode, AudioClip SfxOutroZur);

public sealed class MightyWizardDependency : Dependency
{
    [Scene] Audio audio;
    [Scene] ZurCharacterCtrl characterCtrl;
    [Scene] PotCtrl potCtrl;
    [Scene] BottlesCtrl bottlesCtrl;
    [Scene] WordsCtrl wordsCtrl;
    [Scene] ResultTurnCtrl resultTurnCtrl;
    [Scene] GuidingController guidingController;
    [Scene] BackGroundCtrl backGroundCtrl;

    public override T GetStateData<T>() => Serve<T>(
        () => new MightyWizardInitDependency(characterCtrl, potCtrl, backGroundCtrl),
        () => new MightyWizardIntroDependency(characterCtrl, audio),
        () => new MightyWizardGamePlayDependency(
            characterCtrl, bottlesCtrl, potCtrl, wordsCtrl, resultTurnCtrl, guidingController, audio),
        () => new MightyWizardEndGameDependency(
            potCtrl, resultTurnCtrl, characterCtrl, audio.SfxOutroExplode, audio.SfxOutroZur));
}
