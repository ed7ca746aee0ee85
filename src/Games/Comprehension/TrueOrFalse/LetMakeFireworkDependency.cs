using PivranBase.Guiding;

namespace Pivran.Game.LetMakeFirework;

public sealed class LetMakeFireworkDependency : Dependency
{
    [Scene] GuidingController guidingController;
    [Scene] ConfigState configState;
    [Scene] ListAnimFireworkController listAnimFireworkController;
    [Scene] GameNameController gameNameController;
    [Scene] Curtain backTransfer;
    [Scene] SceneObject backgroundIntro, backgroundInGame;
    [Scene] ListButtonAnswerController listButtonAnswerController;
    [Scene] BarQuestionController barQuestionController;
    [Scene] BoomController boomController;
    [Scene] ZurController zurController;
    [Scene] ButtonSpeakerController buttonSpeaker;
    [Scene] BoardController boardController;

    /// <summary>Where Zur and the answers go to make room for a picture.</summary>
    [Scene] SceneObject pointZur, pointListButtonAnswer;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitStateDependency(configState.InitConfig, listAnimFireworkController, gameNameController, backTransfer),
        () => new IntroStateDependency(
            backTransfer, backgroundIntro, backgroundInGame, listAnimFireworkController, configState.IntroConfig,
            listButtonAnswerController, barQuestionController, pointZur, pointListButtonAnswer, boardController, zurController),
        () => new GamePlayStateDependency(
            barQuestionController, boomController, zurController, configState.GamePlayConfig, listAnimFireworkController,
            listButtonAnswerController, buttonSpeaker),
        () => new GuidingStateDependency(guidingController, listButtonAnswerController),
        () => new NextTurnStateDependency(
            listButtonAnswerController, backTransfer, backgroundIntro, listAnimFireworkController, barQuestionController,
            backgroundInGame, configState.NextTurnConfig),
        () => new EndGameStateDependency());
}
