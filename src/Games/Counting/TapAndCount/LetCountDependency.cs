/*
 * Holds the scene objects of the counting game and deals them out to its states. Each factory in
 * GetStateData builds one state's record. The banner, the answer buttons and the bars appear in
 * several records, so the states work on the same objects in turn and each relies on where the one
 * before left them.
 */
using PivranBase.Firework;

namespace Pivran.Game.LetCount;

public sealed class LetCountDependency : Dependency
{
    [Scene] BarQuestionController barQuestionController;
    /// <summary>
    /// The template that InitState copies for each picture.
    /// </summary>
    [Scene] ImageQuestionController imageQuestionController;
    [Scene] List<ButtonAnswerController> listButtonAnswer;
    /// <summary>
    /// The banner's place in view, and the place it slides to once the first picture is counted.
    /// </summary>
    [Scene] SceneObject pointBarQuestion, pointBarQuestionOut;
    /// <summary>
    /// InitState puts the copies under this parent, and NextTurnState destroys all its children.
    /// </summary>
    [Scene] SceneObject parentImageQuestion;
    /// <summary>
    /// The answer bar, then its places in and out of view.
    /// </summary>
    [Scene] SceneObject transformBarAnswer, pointBarAnswer, pointBarAnswerOutScene;
    [Scene] SceneObject transformBarImageQuestion, pointBarImageQuestion, pointOriginBarImageQuestion;
    [Scene] DataStateConfig dataStateConfig;
    [Scene] FireworkSpineController animFirework;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitStateDependency(
            barQuestionController, imageQuestionController, dataStateConfig.InitConfig, pointBarQuestion, parentImageQuestion),
        () => new GameplayStateDependency(
            barQuestionController, pointBarQuestionOut, dataStateConfig.GameplayConfig, dataStateConfig.AudioNumber),
        () => new NextMiniTurnTwoDependency(
            barQuestionController, pointBarQuestion, transformBarAnswer, pointBarAnswer, transformBarImageQuestion,
            pointBarImageQuestion, dataStateConfig.NextMiniTurnTwoConfig, listButtonAnswer),
        () => new GameplayMiniTurnTwoDependency(listButtonAnswer),
        () => new ResultStateDependency(
            animFirework, dataStateConfig.HandleResultConfig, dataStateConfig.AudioNumber, listButtonAnswer),
        () => new NextTurnStateDependency(
            parentImageQuestion, barQuestionController, transformBarAnswer, listButtonAnswer, pointBarAnswerOutScene,
            pointOriginBarImageQuestion, transformBarImageQuestion),
        () => new GuidingStateDependency(listButtonAnswer),
        () => new GuidingMiniTurnOneStateDependency(barQuestionController),
        () => new EndGameStateDependency());
}
