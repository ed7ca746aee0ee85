namespace Pivran.Game.RidozAzo;

public sealed record EndGameStateDependency;

/// <summary>The bee's last drink was the celebration.</summary>
public sealed class EndGameState : GameState<EndGameStateDependency>
{
    protected override Task Visit(CancellationToken visit)
    {
        GameEnd.Announce(celebrate: false);
        return Task.CompletedTask;
    }
}
