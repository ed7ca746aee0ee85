/*
 * Gives each state of the video quiz a record with just the controllers it works with, so the
 * intro, for one, cannot reach a question panel. The records are built over the same three scene
 * objects, so what one state does to the player is still there for the next. The manager also asks
 * for InitDependency, to reach the player and to check that the questions can be answered.
 */
namespace Pivran.Game.VideoInteractiveMultipleChoice;

public sealed record InitDependency(
    VideoInteractivePlayerController VideoPlayerController,
    QuestionPanelController QuestionPanelController,
    InlineQuestionPanelController InlineQuestionPanelController);

public sealed record IntroDependency(VideoInteractivePlayerController VideoPlayerController);

public sealed record QuestionDependency(QuestionPanelController QuestionPanelController);

public sealed record CorrectDependency(
    VideoInteractivePlayerController VideoPlayerController, QuestionPanelController QuestionPanelController);

public sealed record WrongDependency(
    VideoInteractivePlayerController VideoPlayerController, QuestionPanelController QuestionPanelController);

public sealed record FinishDependency(VideoInteractivePlayerController VideoPlayerController);

public sealed record InlineQuestionDependency(
    VideoInteractivePlayerController VideoPlayerController, InlineQuestionPanelController InlineQuestionPanelController);

public sealed class VideoInteractiveMultipleChoiceDependency : Dependency
{
    [Scene] VideoInteractivePlayerController videoPlayerController;
    [Scene] QuestionPanelController questionPanelController;
    [Scene] InlineQuestionPanelController inlineQuestionPanelController;

    /// <summary>
    /// The factories make new records around shared controllers. A new state needs its own entry
    /// here, or there is no factory for its record.
    /// </summary>
    public override T GetStateData<T>() => Serve<T>(
        () => new InitDependency(videoPlayerController, questionPanelController, inlineQuestionPanelController),
        () => new IntroDependency(videoPlayerController),
        () => new QuestionDependency(questionPanelController),
        () => new CorrectDependency(videoPlayerController, questionPanelController),
        () => new WrongDependency(videoPlayerController, questionPanelController),
        () => new FinishDependency(videoPlayerController),
        () => new InlineQuestionDependency(videoPlayerController, inlineQuestionPanelController));
}
