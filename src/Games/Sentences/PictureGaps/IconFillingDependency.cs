using PivranBase.Guiding;

namespace Pivran.Game.IconFilling;

public sealed class IconFillingDependency : Dependency
{
    [Scene] QuestionController questionController;
    [Scene] AnswerSystemController answerSystemController;
    [Scene] DataConfig dataConfig;
    [Scene] GuidingController guidingController;
    [Scene] IconGuildingController iconGuildingController;
    [Scene] ButtonQuestionAgain buttonQuestionAgain;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitDependency(
            questionController, answerSystemController, dataConfig.ColorOriginalContent, buttonQuestionAgain),
        () => new IntroDependency(questionController, answerSystemController, buttonQuestionAgain, dataConfig),
        () => new GamePlayDependency(
            dataConfig.Audio, questionController, answerSystemController, guidingController, iconGuildingController,
            buttonQuestionAgain, dataConfig.GamePlayConfig),
        () => new FinishTurnDependency(questionController, dataConfig.Audio.SfxDoneAudioClip, dataConfig.ColorReadContent),
        () => new EndGameDependency());
}
