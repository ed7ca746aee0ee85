namespace Pivran.Game.LeapingFrog;

public sealed record NextTurnDependency(InitDependency SetUp, Pond Pond);

/// <summary>Lays out the next sentence behind the island that the frog has reached, and scrolls there.</summary>
public sealed class LeapingFrogNextTurnState : GameState<NextTurnDependency>
{
    const float SlicesToShore = 3.5f;

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "NextTurnState");
        var next = (NextTurnData)data!;
        await Wait.Seconds(1, visit);
        if (next.IsTurnOver)
        {
            DebugPivran.Log(() => "FINISH");
            Raise(new StateChannel(StateName.Status.FinishStart));
            return;
        }

        var (row, _, frog) = Scene.Pond;
        row.SpaceStartCurrent = row.SpaceEndCurrent;
        Scene.SetUp.LayOut(next.CurrentMiniturn);
        await Scene.Pond.MoveNext(-row.GetOffsetStart(), seconds: 1, visit);
        await frog.Jump(frog.Owner.Position + new Vector2(SlicesToShore * row.SpaceStartCurrent.GetSpace(), 0)).Await(visit);
        frog.AnimFrogIdle();
        Raise(new StateChannel(StateName.Status.IntroFinish));
    }
}
