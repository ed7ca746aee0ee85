using PivranBase.Guiding;

namespace Pivran.Game.CleaningTheWall;

public sealed class CleaningTheWallDepedency : Dependency
{
    [Scene] TitleCard logoGame;
    [Scene] ZurCharacterCtrl zurCharacterCtrl;
    [Scene] BoardCtrl boardCtrl;
    [Scene] DataConfig dataConfig;
    [Scene] Image imgWord, btnWord;
    [Scene] Text txtWord;
    [Scene] CanvasGroup mural;
    [Scene] SceneObject parentBtnsIconAnswer, parentBtnsTxtAnswer, fxTwinkle;
    [Scene] List<BtnAnswerCtrl> btnImgAnswerCtrls, btnTxtAnswerCtrls;
    [Scene] GuidingController guidingCtrl;

    AudioClipConfig Audio => dataConfig.AudioClipConfig;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitStateDependency(logoGame),
        () => new IntroStateDependency(logoGame, Audio),
        () => new GamePlayStateDependency(mural, imgWord, btnWord, txtWord, zurCharacterCtrl, Audio, guidingCtrl, boardCtrl),
        () => new GamePlayStateCorrectImgDependency(
            zurCharacterCtrl, parentBtnsIconAnswer, btnImgAnswerCtrls, Audio, guidingCtrl),
        () => new GamePlayStateCorrectTxtDependency(
            zurCharacterCtrl, parentBtnsTxtAnswer, btnTxtAnswerCtrls, Audio, guidingCtrl),
        () => new EndGameStateDependency(zurCharacterCtrl, Audio, fxTwinkle));
}
