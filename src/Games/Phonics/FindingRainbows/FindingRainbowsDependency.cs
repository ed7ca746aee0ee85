using PivranBase.Firework;
using PivranBase.Guiding;

namespace Pivran.Game.FindingRainbows;

public sealed class FindingRainbowsDependency : Dependency
{
    [Scene] GuidingController guidingController;
    [Scene] FireworkController fireworkController;
    [Scene] ListButtonAnswerController listButtonAnswerController;
    [Scene] ConfigState configState;
    [Scene] RezodaController rezodaController;
    [Scene] ButtonSpeakerController buttonSpeakerController;
    [Scene] List<SceneObject> listPointCloud;
    [Scene] HandleReviewWordController handleReviewWordController;
    [Scene] HandleBackSkyController handleBackSkyController;
    [Scene] SceneObject pointCorrectCloud, pointMoveOutCloud;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitStateDependency(configState.InitConfig, rezodaController),
        () => new IntroStateDependency(
            buttonSpeakerController, listButtonAnswerController, rezodaController, handleReviewWordController, listPointCloud,
            configState.IntroConfig),
        () => new GamePlayStateDependency(
            buttonSpeakerController, listButtonAnswerController, rezodaController, configState.GamePlayConfig,
            fireworkController, handleBackSkyController),
        () => new ReviewStateDependency(
            handleReviewWordController, listButtonAnswerController, pointCorrectCloud, configState.ReviewConfig,
            rezodaController, pointMoveOutCloud),
        () => new GuidingStateDependency(guidingController, listButtonAnswerController),
        () => new NextTurnStateDependency(listButtonAnswerController),
        () => new EndGameStateDependency());
}
