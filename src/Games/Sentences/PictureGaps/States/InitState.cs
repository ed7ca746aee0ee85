namespace Pivran.Game.IconFilling;

public sealed record InitDependency(
    QuestionController QuestionController, AnswerSystemController AnswerSystemController, Color ColorOriginalContent,
    ButtonQuestionAgain ButtonQuestionAgain);

/// <summary>Writes the page and fills the row, both unseen.</summary>
public sealed class InitState : GameState<InitDependency, InitData>
{
    protected override Task Visit(InitData turn, CancellationToken visit)
    {
        Scene.QuestionController.SetDataLabel(turn.ListQuestions, turn.ListAnswers, Scene.ColorOriginalContent);
        Scene.QuestionController.CanvasGroup.Alpha = 0;
        Scene.AnswerSystemController.SetData(turn.ListAnswers);
        Scene.AnswerSystemController.CanvasGroup.Alpha = 0;
        Scene.ButtonQuestionAgain.FadeOut();
        Raise(new StateChannel(StateStatus.InitFinish));
        return Task.CompletedTask;
    }
}
