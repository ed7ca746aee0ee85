using PivranBase.Firework;
using PivranBase.Guiding;

namespace Pivran.Game.HowMany;

public sealed class HowManyDependency : Dependency
{
    [Scene] BarQuestionController barQuestion;
    [Scene] List<ButtonAnswerController> listButtonAnswer;
    [Scene] ButtonFruitController buttonFruit;
    [Scene] ConfigDataState configDataState;

    /// <summary>The table: parent of the pictures, and their layout.</summary>
    [Scene] GridLayout gridListFruit;

    [Scene] SceneObject pointBarQuestion;
    [Scene] List<SceneObject> listPointButtonAnswer;
    [Scene] FireworkController firework;
    [Scene] GuidingController guiding;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitStateDependency(listButtonAnswer, configDataState.InitConfig, buttonFruit, barQuestion, gridListFruit),
        () => new IntroStateDependency(
            barQuestion, pointBarQuestion, listButtonAnswer, listPointButtonAnswer, configDataState.IntroConfig),
        () => new GamePlayStateDependency(barQuestion, configDataState.GamePlayConfig, listButtonAnswer),
        () => new ResultAnswerStateDependency(configDataState.ResultAnswerConfig, firework, listButtonAnswer),
        () => new NextTurnStateDependency(listButtonAnswer, barQuestion, configDataState.NextTurnConfig, gridListFruit.Owner),
        () => new GuidingStateDependency(guiding, listButtonAnswer),
        () => new EndGameStateDependency());
}
