namespace Pivran.Game.FunQuizzesTwo;

public sealed record InitDependency(
    IconSystemController IconSystemController, QuestionController QuestionController, ButtonQuestionAgain ButtonQuestionAgain);

/// <summary>Stocks the shelf and writes the sign, both unseen.</summary>
public sealed class InitState : GameState<InitDependency>
{
    protected override Task Visit(object? data, CancellationToken visit)
    {
        var turn = (InitData)data!;
        Scene.IconSystemController.SetDataIcon(turn.ListAnswers);
        Scene.IconSystemController.SetInteractable(false);
        Scene.IconSystemController.Fade(0);
        Scene.QuestionController.SetData(turn.Question);
        Scene.ButtonQuestionAgain.FadeOut();
        Raise(new StateChannel(StateStatus.InitFinish));
        return Task.CompletedTask;
    }
}
