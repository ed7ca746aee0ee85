namespace Pivran.Game.DiamondSeeker;

public sealed record FinishDependency;

public sealed class DiamondSeekerFinishState : GameState<FinishDependency>
{
    protected override Task Visit(CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Finish");
        GameEnd.Announce(celebrate: true);
        return Task.CompletedTask;
    }
}
