namespace Pivran.Game.SnailBlast;

public sealed record EndGameDependency;

public sealed class SnailBlastEndGameState : GameState<EndGameDependency>
{
    protected override StepName? LoggedAs => new("SnailBlastEndGameState", "OnEnter");

    protected override async Task Visit(CancellationToken visit)
    {
        Raise(new SoundChannel(SoundChannel.STOP_ALL_SOUND_BY_DESTROY));
        await Wait.Seconds(1, visit);
        GameEnd.Announce(celebrate: true);
    }
}
