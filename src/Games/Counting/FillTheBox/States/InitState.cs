namespace Pivran.Game.FunQuizzesTwo;

public sealed record InitDependency(
    IconSystemController IconSystemController, QuestionController QuestionController, ButtonQuestionAgain ButtonQuestionAgain);

/// <summary>Stocks the shelf and writes the sign, both unseen.</summary>
public sealed class InitState : GameState<InitDependency, InitData>
{
    protected override Task Visit(InitData turn, CancellationToken visit)
    {
        Scene.IconSystemController.SetDataIcon(turn.ListAnswers);
        Scene.IconSystemController.SetInteractable(false);
        Scene.IconSystemController.Fade(0);
        Scene.QuestionController.SetData(turn.Question);
        Scene.ButtonQuestionAgain.FadeOut();
        Raise(new StateChannel(StateStatus.InitFinish));
        return Task.CompletedTask;
    }
}
