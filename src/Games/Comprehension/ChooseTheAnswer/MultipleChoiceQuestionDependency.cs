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

    Audio Audio => dataConfig.Audio;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitDependency(laptopController, questionController, answerSystemController, dataConfig.SpriteDefault),
        () => new IntroDependency(
            laptopController, questionController, answerSystemController, Audio.CtaAudioClip, Audio.SfxSlideAudioClip,
            Audio.SfxPopAudioClip, dataConfig.IntroConfig),
        () => new GamePlayDependency(questionController, answerSystemController, dataConfig.GamePlayConfig),
        () => new CheckTurnDependency(
            laptopController, questionController, answerSystemController, animCorrectController, Audio.SfxYeah),
        () => new FinishDependency(fireworkController),
        () => new GuidingDependency(guidingController, answerSystemController),
        () => new CheckAnswerDependency(
            questionController, answerSystemController, Audio.SfxRightAudioClip, Audio.SfxWrongAudioClip,
            dataConfig.CheckAnswerConfig));
}
