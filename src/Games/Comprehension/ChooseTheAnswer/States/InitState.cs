namespace Pivran.Game.MultipleChoiceQuestion;

public sealed record InitDependency(
    LaptopController LaptopController, QuestionController QuestionController, AnswerSystemController AnswerSystemController,
    Sprite TitleGame);

/// <summary>Fills laptop, question and answers, all unseen.</summary>
public sealed class InitState : GameState<InitDependency, InitData>
{
    protected override Task Visit(InitData turn, CancellationToken visit)
    {
        Scene.LaptopController.SetImage(turn.ImageQuestion ?? Scene.TitleGame);
        Scene.QuestionController.SetData(turn.Question);
        Scene.AnswerSystemController.SetData(turn.ListAnswers);
        Raise(new StateChannel(StateStatus.InitFinish));
        return Task.CompletedTask;
    }
}
