namespace Pivran.Game.LeapingFrog;

public sealed record InitDependency(ListObjectAnswerController Row, InitDataController Content, BoardQuestionController Board)
{
    /// <summary>Prepares the board for that sentence, and lays its pads and the island behind them.</summary>
    public void LayOut(int sentence)
    {
        var question = Content.ListLabelQuestion[sentence];
        Board.Initquestion(question);
        Row.InstanceLeapAnswer(question.ListAnswer, miniturnEnd: sentence + 1 == Content.ListLabelQuestion.Count, sentence);
    }
}

public sealed class LeapingFrogInitState : GameState<InitDependency>
{
    protected override Task Visit(object? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Init");
        Scene.Content.ListLabelQuestion = ((InitData)data!).ListQuestion;
        Scene.LayOut(sentence: 0);
        Raise(new StateChannel(StateName.Status.InitFinish));
        return Task.CompletedTask;
    }
}
