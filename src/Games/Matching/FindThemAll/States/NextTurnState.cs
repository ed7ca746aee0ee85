namespace Pivran.Game.FunQuizzesSortingTwo;

public sealed record NextTurnStateDependency(
    QuestionController QuestionController, ListItemController ListItem, List<TargetItemController> ListTargetItem,
    NextTurnConfig NextTurnConfig);

/// <summary>Counts the turn and, unless it was the last, empties basket and shelves.</summary>
public sealed class NextTurnState : GameState<NextTurnStateDependency, int>
{
    protected override async Task Visit(int maxTurn, CancellationToken visit)
    {
        var hasMoreTurns = ++StaticValue.CurrentTurn < maxTurn;
        if (hasMoreTurns) await ClearAway(visit);
        await Wait.Milliseconds(Scene.NextTurnConfig.Delay1000, visit);
        Raise(new StateChannel(hasMoreTurns ? StateName.Status.NextTurnFinish : StateName.Status.EndGameStart));
    }

    async Task ClearAway(CancellationToken visit)
    {
        await Scene.QuestionController.Move(Scene.QuestionController.OriginPos, 0.5f, visit);
        Scene.ListItem.SetPositionListItem();
        foreach (var target in Scene.ListTargetItem)
        {
            target.SetActive(false);
            target.IsUsed = false;
        }

        await Scene.ListItem.PopupAnswers(scale: 0, seconds: 0.1f, pops: [], visit);
        Scene.ListItem.SetActiveListITem(true);
    }
}
