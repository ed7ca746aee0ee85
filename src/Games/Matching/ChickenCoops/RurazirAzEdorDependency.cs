using PivranBase.Guiding;

namespace Pivran.Game.RurazirAzEdor;

public sealed class RurazirAzEdorDependency : Dependency
{
    [Scene] List<LanePoints> lanes;
    [Scene] ChickenManager chickenManager;
    [Scene] ZurController zurController;
    [Scene] SceneObject pointMiddleLaneFive;
    [Scene] Image backCover;
    [Scene] List<HomeController> listHomeController;
    [Scene] ConfigDataState configDataState;
    [Scene] SceneObject canvasGamePlay;
    [Scene] List<LongGaController> listLongGaController;
    [Scene] List<SceneObject> pointsZur;
    [Scene] FireworkSystem fireworkSystem;
    [Scene] IconGuildingController iconGuildingController;
    [Scene] GuidingController guidingController;
    [Scene] SceneObject effect;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitStateDependency(
            chickenManager, listHomeController, configDataState.PotholeItemConfig, backCover, pointsZur, zurController),
        () => new IntroStateDependency(
            lanes, chickenManager, zurController, pointMiddleLaneFive, backCover, canvasGamePlay, configDataState.IntroConfig),
        () => new GamePlayDependency(
            listHomeController, chickenManager, listLongGaController, zurController, fireworkSystem,
            configDataState.GamePlayConfig, canvasGamePlay),
        () => new GuidingDependency(
            chickenManager, guidingController, iconGuildingController, configDataState.GuidingConfig, listHomeController),
        () => new NextTurnDependency(chickenManager, backCover, listHomeController),
        () => new EndGameDependency(effect, configDataState.EndGameConfig));
}
