using PivranBase.Firework;
using PivranBase.Guiding;

namespace Pivran.Game.MultipleChoiceQuestion;

public sealed class MultipleChoiceQuestionDependency : Dependency
{
    [Scene] LaptopController laptopController;
    [Scene] QuestionController questionController;
    [Scene] AnswerSystemController answerSystemController;
    [Scene] DataConfig dataConfig;
    [Scene] FireworkController fireworkController;
    [Scene] GuidingController guidingController;
    [Scene] AnimCorrectController animCorrectController;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitDependency(laptopController, questionController, answerSystemController, dataConfig.SpriteDefault),
        () => new IntroDependency(
            laptopController, questionController, answerSystemController, dataConfig.Audio, dataConfig.IntroConfig),
        () => new GamePlayDependency(questionController, answerSystemController, dataConfig.GamePlayConfig),
        () => new CheckTurnDependency(
            laptopController, questionController, answerSystemController, animCorrectController, dataConfig.Audio.SfxYeah),
        () => new FinishDependency(fireworkController),
        () => new GuidingDependency(guidingController, answerSystemController),
        () => new CheckAnswerDependency(
            questionController, answerSystemController, dataConfig.Audio, dataConfig.CheckAnswerConfig));
}
