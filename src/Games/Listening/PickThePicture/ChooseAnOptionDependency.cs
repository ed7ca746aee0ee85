using PivranBase.Firework;
using PivranBase.Guiding;

namespace Pivran.Game.ChooseAnOption;

public sealed class ChooseAnOptionDependency : Dependency
{
    [Scene] ConfigState configState;
    [Scene] GuidingController guidingController;
    [Scene] SceneObject pointBar;
    [Scene] BarQuestionController barQuestionController;
    [Scene] ListButtonAnswerController listButtonAnswerController;
    [Scene] FireworkController firework;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitStateDependency(configState.InitConfig, barQuestionController, listButtonAnswerController),
        () => new IntroStateDependency(barQuestionController, pointBar, configState.IntroConfig, listButtonAnswerController),
        () => new GamePlayStateDependency(configState.GamePlayConfig, listButtonAnswerController, firework),
        () => new GuidingStateDependency(guidingController, listButtonAnswerController),
        () => new NextTurnStateDependency(listButtonAnswerController, barQuestionController, configState.NextTurnConfig),
        () => new EndGameStateDependency());
}
