namespace Pivran.Game.DiamondSeeker;

public sealed record NextTurnDependency;

public sealed class DiamondSeekerNextTurnState : GameState<NextTurnDependency>
{
    protected override Task Visit(object? data, CancellationToken visit)
    {
        var isLast = ((NextTurnData)data!).IsLastTurn;
        DebugPivran.Log(() => isLast ? "FINISH" : "NEXT TURN");
        Raise(new StateChannel(isLast ? StateName.Status.FinishStart : StateName.Status.NextTurnFinish));
        return Task.CompletedTask;
    }
}
