using PivranBase.Firework;
using PivranBase.Guiding;

namespace Pivran.Game.DAVIdovizev;

public sealed class DAVIdovizevDependency : Dependency
{
    [Scene] GuidingController guidingController;
    [Scene] ConfigState configState;
    [Scene] ListButtonAnswerController listButtonAnswerController;
    [Scene] GameNameController gameNameController;
    [Scene] UFOController ufoController;
    [Scene] List<SceneObject> transforms;
    [Scene] FireworkController fireworkController;
    [Scene] SceneObject planet, pointPlanet, pointLeftScene, pointReviewWord, pointMiddlePath;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitStateDependency(configState.InitConfig, gameNameController),
        () => new IntroStateDependency(ufoController, configState.IntroConfig, listButtonAnswerController, pointReviewWord),
        () => new PreGamePlayStateDependency(
            listButtonAnswerController, ufoController, transforms, configState.PreGamePlayConfig),
        () => new GamePlayStateDependency(
            configState.GamePlayConfig, fireworkController, listButtonAnswerController, ufoController),
        () => new GuidingStateDependency(guidingController, listButtonAnswerController),
        () => new NextTurnStateDependency(listButtonAnswerController, ufoController, configState.NextTurnConfig),
        () => new EndGameStateDependency(
            ufoController, pointPlanet, planet, configState.EndGameConfig, pointLeftScene, pointMiddlePath));
}
