namespace Pivran.Game.WordFactory;

public sealed record EndGameDependency;

/// <summary>Hands over to the common celebration after a second, with the music still playing.</summary>
public sealed class WordFactoryEndGame : GameState<EndGameDependency>
{
    protected override StepName? LoggedAs => new("WordFactoryEndGame", "OnEnter");

    protected override async Task Visit(CancellationToken visit)
    {
        await Wait.Seconds(1, visit);
        GameEnd.Announce(celebrate: true);
    }
}
