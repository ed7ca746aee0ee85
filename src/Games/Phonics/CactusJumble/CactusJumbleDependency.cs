/*
 * Gathers the scene's controllers and sounds and deals each state a record of those it works with.
 * GetStateData hands Serve one factory for each kind of record, and the type asked for decides
 * which is used. A state with a new kind of record needs a factory here too.
 */
using PivranBase.Guiding;

namespace Pivran.Game.CactusJumble;

public sealed class CactusJumbleDependency : Dependency
{
    [Scene] DataConfig dataConfig;
    [Scene] LogoCtrl logoCtrl;
    [Scene] MaskCtrl maskCtrl;
    [Scene] CactusCtrl cactusCtrl;
    [Scene] WordsCtrl wordsCtrl;
    [Scene] FlagsCtrl flagsCtrl;
    [Scene] GuidingController guidingCtrl;
    [Scene] BtnSpeakCtrl btnSpeakCtrl;
    [Scene] BackGroundCtrl backGroundCtrl;

    Audio Audio => dataConfig.Audio;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitDependency(backGroundCtrl),
        () => new IntroDependency(Audio.SfxNameGame, Audio.MusicGame, logoCtrl, maskCtrl),
        () => new GamePlayDependency(
            Audio.MusicGame, Audio.SfxCTA, Audio.SfxCorrect, Audio.SfxDrag, Audio.SfxMusic1, Audio.SfxMusic2,
            cactusCtrl, wordsCtrl, flagsCtrl, maskCtrl, guidingCtrl, btnSpeakCtrl),
        () => new EndGameDependency(maskCtrl));
}
