/*
 * Waits one second, stops the music and then announces the end of the game with a celebration.
 */
namespace Pivran.Game.BuildTheBridge;

public sealed record EndGameDependency;

public sealed class EndGameState : GameState<EndGameDependency>
{
    protected override async Task Visit(CancellationToken visit)
    {
        await Wait.Milliseconds(1000, visit);
        Raise(new SoundChannel(SoundChannel.STOP_MUSIC));
        GameEnd.Announce(celebrate: true);
    }
}
