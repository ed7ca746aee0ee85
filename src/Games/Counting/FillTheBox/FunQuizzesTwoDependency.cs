using PivranBase.Guiding;

namespace Pivran.Game.FunQuizzesTwo;

public sealed class FunQuizzesTwoDependency : Dependency
{
    [Scene] IconSystemController iconSystemController;
    [Scene] QuestionController questionController;
    [Scene] SceneObject positionQuestionStartGame;
    [Scene] DataConfig dataConfig;
    [Scene] BoxController boxController;
    [Scene] GuidingController guidingController;
    [Scene] IconGuildingController iconGuildingController;
    [Scene] ButtonQuestionAgain buttonQuestionAgain;

    AudioConfig Audio => dataConfig.Audio;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitDependency(iconSystemController, questionController, buttonQuestionAgain),
        () => new IntroDependency(
            iconSystemController, questionController, positionQuestionStartGame, BackGroundAudioClip: Audio.AudioBackground,
            Audio.SfxSlideAudioClip, buttonQuestionAgain),
        () => new GamePlayDependency(
            iconSystemController, Audio.SfxDrag, Audio.SfxWrong, Audio.SfxCorrect, Audio.SfxPop, boxController,
            guidingController, iconGuildingController, buttonQuestionAgain),
        () => new FinishTurnDependency(iconSystemController, questionController, boxController),
        () => new EndGameDependency());
}
