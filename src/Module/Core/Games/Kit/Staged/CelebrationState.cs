using PivranBase.Observer;

/// <summary>The last state of most games: it stops the music and hands over to the common celebration.</summary>
public abstract class CelebrationState<TDependency> : GameState<TDependency>
{
    protected sealed override Task Visit(object? data, CancellationToken visit)
    {
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_MUSIC));
        GameEnd.Announce(celebrate: true);
        return Task.CompletedTask;
    }
}
