using PivranBase.Firework;
using PivranBase.Guiding;

namespace Pivran.Game.VADiz;

public sealed class VADizDependency : Dependency
{
    [Scene] GuidingController guidingController;
    [Scene] ConfigState configState;
    [Scene] TelevisionController televisionController;
    [Scene] ListButtonTelevisionController listButtonTelevisionController;
    [Scene] ListButtonAnswerController listButtonAnswerController;
    [Scene] ButtonSpeakerController buttonSpeakerController;
    [Scene] BossController bossController;
    [Scene] SceneObject pointFusion;
    [Scene] ReviewWordController reviewWordController;
    [Scene] SkeletonGraphic smoker;
    [Scene] List<FireworkController> listFirework;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitStateDependency(configState.InitConfig, televisionController),
        () => new IntroStateDependency(
            listButtonAnswerController, listButtonTelevisionController, buttonSpeakerController, configState.IntroConfig,
            bossController, pointFusion, reviewWordController, smoker),
        () => new GamePlayStateDependency(
            configState.GamePlayConfig, buttonSpeakerController, bossController, listButtonAnswerController, listFirework),
        () => new ReviewStateDependency(
            reviewWordController, configState.ReviewConfig, buttonSpeakerController, bossController, listButtonAnswerController),
        () => new GuidingStateDependency(guidingController, listButtonAnswerController),
        () => new NextTurnStateDependency(listButtonTelevisionController),
        () => new EndGameStateDependency());
}
