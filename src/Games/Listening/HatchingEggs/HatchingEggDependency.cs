using PivranBase.Firework;
using PivranBase.Guiding;

namespace Pivran.Game.HatchingEggs;

public sealed class HatchingEggDependency : Dependency
{
    [Scene] BarQuestionController barQuestion;
    [Scene] List<ButtonMotherHenController> listButtonMotherHen;
    [Scene] List<SceneObject> listPointMotherHen, listPointMotherHenOut;
    [Scene] GameNameController gameName;
    [Scene] ConfigDataState configDataState;
    [Scene] SceneObject backEndGame;
    [Scene] List<FireworkController> fireworks;
    [Scene] GuidingController guiding;
    [Scene] HandleGoodJobController handleGoodJob;
    [Scene] HandleListChickenController handleListChicken;
    [Scene] SceneObject pointChickenNextTurn;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitStateDependency(configDataState.InitConfig, gameName),
        () => new IntroStateDependency(
            barQuestion, configDataState.IntroConfig, configDataState.MotherHenConfig, listButtonMotherHen, listPointMotherHen,
            handleListChicken),
        () => new GamePlayStateDependency(
            barQuestion, configDataState.GameplayConfig, configDataState.MotherHenConfig, listButtonMotherHen, fireworks[0],
            handleListChicken),
        () => new NextTurnStateDependency(
            barQuestion, listButtonMotherHen, listPointMotherHenOut, configDataState.MotherHenConfig,
            configDataState.NextTurnConfig, handleListChicken, pointChickenNextTurn),
        () => new GuidingStateDependency(guiding, listButtonMotherHen),
        () => new EndGameStateDependency(
            configDataState.EndGameConfig, backEndGame, fireworks, handleGoodJob, handleListChicken));
}
