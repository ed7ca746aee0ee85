namespace Pivran.Game.DiamondSeeker;

public sealed record NextTurnDependency;

public sealed class DiamondSeekerNextTurnState : GameState<NextTurnDependency, NextTurnData>
{
    protected override Task Visit(NextTurnData data, CancellationToken visit)
    {
        var isLast = data.IsLastTurn;
        DebugPivran.Log(() => isLast ? "FINISH" : "NEXT TURN");
        Raise(new StateChannel(isLast ? StateName.Status.FinishStart : StateName.Status.NextTurnFinish));
        return Task.CompletedTask;
    }
}
