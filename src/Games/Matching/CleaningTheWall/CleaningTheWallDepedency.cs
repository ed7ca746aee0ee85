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

    /// <summary>In the order in which the hint visits them.</summary>
    [Scene] List<DustCtrl> dustCtrls;

    [Scene] CanvasGroup mural;
    [Scene] SceneObject parentBtnsIconAnswer, parentBtnsTxtAnswer, fxTwinkle;
    [Scene] List<BtnAnswerCtrl> btnImgAnswerCtrls, btnTxtAnswerCtrls;
    [Scene] GuidingController guidingCtrl;
    [Scene] Canvas canvasBgr, canvasGamePlay;

    AudioClipConfig Clips => dataConfig.AudioClipConfig;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitStateDependency(logoGame, canvasBgr, canvasGamePlay),
        () => new IntroStateDependency(logoGame, Clips.SfxGameName, Clips.AudioBackground, Clips.SfxIntro),
        () => new GamePlayStateDependency(
            mural, imgWord, btnWord, txtWord, dustCtrls, zurCharacterCtrl, Clips.SfxSprayWater, Clips.SfxCTADragOnTheStain,
            Clips.SfxAppearWord, guidingCtrl, boardCtrl),
        () => new GamePlayStateCorrectImgDependency(
            zurCharacterCtrl, parentBtnsIconAnswer, Clips.SfxSlide, Clips.SfxCTAWhichOneIs, btnImgAnswerCtrls, Clips.SfxCorrect,
            Clips.SfxWrong, Clips.SfxCTATapOn, guidingCtrl),
        () => new GamePlayStateCorrectTxtDependency(
            zurCharacterCtrl, parentBtnsTxtAnswer, Clips.SfxSlide, Clips.SfxCTAWhichOneIs, btnTxtAnswerCtrls, Clips.SfxCorrect,
            Clips.SfxWrong, Clips.SfxCTATapOn, guidingCtrl),
        () => new EndGameStateDependency(zurCharacterCtrl, Clips.SfxTwinkle, Clips.SfxYeah, fxTwinkle));
}
