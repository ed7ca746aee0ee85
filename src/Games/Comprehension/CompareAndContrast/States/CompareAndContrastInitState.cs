namespace Pivran.Game.CompareAndContrast;

public sealed record InitDependency(
    List<AnswerController> ListAnswerController, BarStarController BarStarController, ItemController ItemController,
    DataListItemQuestionController DataListItem);

public sealed class CompareAndContrastInitState : GameState<InitDependency>
{
    protected override Task Visit(object? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Init");
        var turn = (InitData)data!;
        Scene.DataListItem.ListDataItemQuestion = turn.ListItemQuestion;
        Scene.ItemController.SetUpItemQuestion(turn.ListItemQuestion[0]);
        Scene.BarStarController.InitBarStar(turn.ListItemQuestion.Count);
        foreach (var (board, answer) in Scene.ListAnswerController.Zip(turn.ListButtonAnswer)) board.InitAnswer(answer);
        Raise(new StateChannel(StateName.Status.InitFinish));
        return Task.CompletedTask;
    }
}
