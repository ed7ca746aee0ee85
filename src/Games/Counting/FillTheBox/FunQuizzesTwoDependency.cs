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

    public override T GetStateData<T>() => Serve<T>(
        () => new InitDependency(iconSystemController, questionController, buttonQuestionAgain),
        () => new IntroDependency(
            iconSystemController, questionController, positionQuestionStartGame, dataConfig.Audio, buttonQuestionAgain),
        () => new GamePlayDependency(
            iconSystemController, dataConfig.Audio, boxController, guidingController, iconGuildingController,
            buttonQuestionAgain),
        () => new FinishTurnDependency(iconSystemController, questionController, boxController),
        () => new EndGameDependency());
}
