namespace Pivran.Game.VADiz;

public sealed record NextTurnStateDependency(ListButtonTelevisionController ListButtonTelevisionController);

/// <summary>Locks the televisions again for the next word, if there is one.</summary>
public sealed class NextTurnState : GameState<NextTurnStateDependency, int>
{
    protected override Task Visit(int maxTurn, CancellationToken visit)
    {
        var hasMoreTurns = ++StaticValue.CurrentTurn < maxTurn;
        if (hasMoreTurns) Scene.ListButtonTelevisionController.ResetButtonTelevisions();
        Raise(new StateChannel(hasMoreTurns ? StateName.Status.InitFinish : StateName.Status.EndGameStart));
        return Task.CompletedTask;
    }
}
