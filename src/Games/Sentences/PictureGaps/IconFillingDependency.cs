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

    Audio Audio => dataConfig.Audio;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitDependency(
            questionController, answerSystemController, dataConfig.ColorOriginalContent, buttonQuestionAgain),
        () => new IntroDependency(
            questionController, answerSystemController, buttonQuestionAgain, Audio.SfxSlideAudioClip,
            CTAAudioClip: Audio.CtaAudioClip, dataConfig.ColorOriginalContent, dataConfig.ColorReadContent),
        () => new GamePlayDependency(
            Audio.SfxDragAudioClip, Audio.SfxWrongAudioClip, Audio.SfxRightAudioClip, questionController, answerSystemController,
            guidingController, iconGuildingController, buttonQuestionAgain, dataConfig.GamePlayConfig),
        () => new FinishTurnDependency(
            questionController, Audio.SfxDoneAudioClip, dataConfig.ColorOriginalContent, dataConfig.ColorReadContent),
        () => new EndGameDependency());
}
