namespace Pivran.Game.VARirerad;

public sealed class VARireradDependency : Dependency
{
    [Scene] ConfigState configState;
    [Scene] ListButtonAnswerController listButtonAnswerController;
    [Scene] ScrollMapController scrollMapController;
    [Scene] AnimStarController animStarController;
    [Scene] BossManager bossManager;
    [Scene] ZurController zurController;
    [Scene] SceneObject pointZurAppear, pointNearTreasure, pointBarStar;
    [Scene] StarBar barStar;
    [Scene] SpeakerController speakerController;
    [Scene] ShakeEffectSceneController shakeEffectScene;
    [Scene] ParticalSystemController particleSystemController;
    [Scene] Canvas canvasBackground, canvasGamePlay;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitDependency(
            listButtonAnswerController, barStar, bossManager, configState.ConfigAttackTurns, zurController, canvasBackground,
            canvasGamePlay),
        () => new IntroDependency(
            scrollMapController, configState.IntroConfig, bossManager, zurController, pointZurAppear, barStar, pointBarStar,
            shakeEffectScene, listButtonAnswerController),
        () => new GamePlayDependency(
            listButtonAnswerController, configState.GamePlayConfig, configState.ColorConfig, barStar, animStarController,
            bossManager, zurController, speakerController),
        () => new NextTurnDependency(
            listButtonAnswerController, scrollMapController, bossManager, zurController, shakeEffectScene,
            configState.NextTurnConfig),
        () => new EndGameDependency(zurController, pointNearTreasure, configState.EndGameConfig, particleSystemController));
}
