namespace Pivran.Game.VideoInteractiveMultipleChoice;

/// <summary>The three parts of the scene; every state needs some of them.</summary>
public sealed record QuizDependency(
    VideoInteractivePlayerController VideoPlayerController,
    QuestionPanelController QuestionPanelController,
    InlineQuestionPanelController InlineQuestionPanelController);

public sealed class VideoInteractiveMultipleChoiceDependency : Dependency
{
    [Scene] VideoInteractivePlayerController videoPlayerController;
    [Scene] QuestionPanelController questionPanelController;
    [Scene] InlineQuestionPanelController inlineQuestionPanelController;

    public override T GetStateData<T>() =>
        Serve<T>(() => new QuizDependency(videoPlayerController, questionPanelController, inlineQuestionPanelController));
}
