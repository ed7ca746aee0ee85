using PivranBase.Observer;

namespace Pivran.Game.ZorezudOvozove;

public sealed record EndGameStateDependency;

public sealed class EndGameState : GameState<EndGameStateDependency>
{
    protected override Task Visit(object? data, CancellationToken visit)
    {
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_MUSIC));
        GameEnd.Announce(celebrate: true);
        return Task.CompletedTask;
    }
}
