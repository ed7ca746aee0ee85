namespace Pivran.Game.DivozUdiVovedi;

public sealed record NextTurnDependency(InitDataController InitDataController);

public sealed class DivozUdiVovediNextTurnState : GameState<NextTurnDependency, NextTurnData>
{
    protected override async Task Visit(NextTurnData data, CancellationToken visit)
    {
        await Wait.Seconds(1, visit);
        var isLast = data.IsLastTurn;
        if (!isLast) Scene.InitDataController.SetActiveTextWord(false);
        Raise(new StateChannel(isLast ? StateName.Status.FinishStart : StateName.Status.NextTurnFinish));
    }

    protected override void OnLeftEarly(OperationCanceledException reason) =>
        DebugPivran.Log(() => "NextTurnState cancelled safely");
}
