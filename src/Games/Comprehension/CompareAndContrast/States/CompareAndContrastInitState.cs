namespace Pivran.Game.CompareAndContrast;

public sealed record InitDependency(
    List<AnswerController> ListAnswerController, BarStarController BarStarController, ItemController ItemController,
    DataListItemQuestionController DataListItem);

/// <summary>Puts a turn's pictures and its first feature on the board, still out of sight.</summary>
public sealed class CompareAndContrastInitState : GameState<InitDependency, InitData?>
{
    protected override Task Visit(InitData? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Init");
        if (data is not InitData { ListItemQuestion: var items } turn) throw new InvalidDataException("DataInit Null");
        DebugPivran.Log(() => "DataInit Not Null");

        Scene.DataListItem.ListDataItemQuestion = items;
        DebugPivran.Log(() => $"dependency.DataListItem.ListDataItemQuestion.Count = {items.Count}");
        Scene.ItemController.SetUpItemQuestion(items[0]);
        Scene.BarStarController.InitBarStar(items.Count);
        var mostFeatures = items.CountBy(item => item.IdItem).Max(count => count.Value);
        foreach (var (board, answer) in Scene.ListAnswerController.Zip(turn.ListButtonAnswer))
        {
            board.IdAnswer = answer.IdAnswer;
            board.AudioAnswer = answer.AudioAnswer;
            board.InitAnswer(answer.TextAnswer, answer.SpriteAnswer, mostFeatures);
        }

        Raise(new StateChannel(StateName.Status.InitFinish));
        return Task.CompletedTask;
    }
}
