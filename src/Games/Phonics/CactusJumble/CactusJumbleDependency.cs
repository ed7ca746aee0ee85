using PivranBase.Guiding;

namespace Pivran.Game.CactusJumble;

/// <param name="LstSfxAppear">One for each label that flies into the word.</param>
[Scene]
public sealed record Audio(
    AudioClip MusicGame, AudioClip SfxNameGame, AudioClip SfxDrag, AudioClip SfxCorrect, List<AudioClip> LstSfxAppear,
    AudioClip SfxCTA, AudioClip SfxMusic1, AudioClip SfxMusic2);

public sealed class CactusJumbleDependency : Dependency
{
    [Scene] Audio audio;
    [Scene] LogoCtrl logoCtrl;
    [Scene] MaskCtrl maskCtrl;
    [Scene] CactusCtrl cactusCtrl;
    [Scene] WordsCtrl wordsCtrl;
    [Scene] FlagsCtrl flagsCtrl;
    [Scene] GuidingController guidingCtrl;
    [Scene] BtnSpeakCtrl btnSpeakCtrl;
    [Scene] BackGroundCtrl backGroundCtrl;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitDependency(backGroundCtrl),
        () => new IntroDependency(audio.SfxNameGame, audio.MusicGame, logoCtrl, maskCtrl),
        () => new GamePlayDependency(audio, cactusCtrl, wordsCtrl, flagsCtrl, maskCtrl, guidingCtrl, btnSpeakCtrl),
        () => new EndGameDependency(maskCtrl));
}
