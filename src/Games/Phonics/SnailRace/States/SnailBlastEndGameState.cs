namespace Pivran.Game.SnailBlast;

public sealed record EndGameDependency;

public sealed class SnailBlastEndGameState : GameState<EndGameDependency>
{
    protected override string LeftEarlyWarning => "SnailBlastEndGameState.OnEnter Canceled.";

    protected override string FailureText => "SnailBlastEndGameState: Unhandled error during OnEnter: ";

    protected override async Task Visit(CancellationToken visit)
    {
        Raise(new SoundChannel(SoundChannel.STOP_ALL_SOUND_BY_DESTROY));
        await Wait.Seconds(1, visit);
        GameEnd.Announce(celebrate: true);
    }
}
