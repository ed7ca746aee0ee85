using PivranBase.Firework;
using PivranBase.Guiding;

namespace Pivran.Game.FunQuizzesSortingTwo;

public sealed class FunQuizzesSortingTwoDependency : Dependency
{
    [Scene] ListItemController listItemController;
    [Scene] QuestionController questionController;
    [Scene] List<TargetItemController> pointItems;
    [Scene] ConfigState configState;
    [Scene] GuidingController guidingController;
    [Scene] IconGuildingController iconGuildingController;
    [Scene] SceneObject pointBarQuestion;
    [Scene] DropTarget areaOverlap;
    [Scene] FireworkController fireworkController;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitStateDependency(questionController, listItemController, configState.InitConfig),
        () => new IntroStateDependency(configState.IntroConfig, listItemController, questionController, pointBarQuestion),
        () => new GamePlayStateDependency(
            pointItems, areaOverlap, fireworkController, configState.GamePlayConfig, listItemController, questionController),
        () => new NextTurnStateDependency(questionController, listItemController, pointItems, configState.NextTurnConfig),
        () => new GuidingStateDependency(iconGuildingController, guidingController, listItemController, pointItems),
        () => new EndGameStateDependency());
}
