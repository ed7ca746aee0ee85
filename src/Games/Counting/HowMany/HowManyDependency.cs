using PivranBase.Firework;
using PivranBase.Guiding;

namespace Pivran.Game.HowMany;

public sealed class HowManyDependency : Dependency
{
    [Scene] BarQuestionController barQuestion;
    [Scene] List<ButtonAnswerController> listButtonAnswer;
    [Scene] ButtonFruitController buttonFruit;
    [Scene] ConfigDataState configDataState;

    /// <summary>All three are the picnic cloth: the pictures are its children, and its layout places them.</summary>
    [Scene] SceneObject parentButtonFruit, tableFruit;
    [Scene] GridLayout gridListFruit;

    [Scene] SceneObject pointBarQuestion;
    [Scene] List<SceneObject> listPointButtonAnswer;
    [Scene] FireworkController firework;
    [Scene] GuidingController guiding;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitStateDependency(
            listButtonAnswer, configDataState.InitConfig, buttonFruit, parentButtonFruit, barQuestion, tableFruit, gridListFruit),
        () => new IntroStateDependency(
            barQuestion, pointBarQuestion, listButtonAnswer, listPointButtonAnswer, configDataState.IntroConfig),
        () => new GamePlayStateDependency(barQuestion, configDataState.GamePlayConfig, listButtonAnswer),
        () => new ResultAnswerStateDependency(configDataState.ResultAnswerConfig, firework, listButtonAnswer),
        () => new NextTurnStateDependency(listButtonAnswer, barQuestion, configDataState.NextTurnConfig, tableFruit),
        () => new GuidingStateDependency(guiding, listButtonAnswer),
        () => new EndGameStateDependency());
}
