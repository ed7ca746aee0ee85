using PivranBase.Observer;

/// <summary>The last state of most games: it stops the music and hands over to the common celebration.</summary>
public abstract class CelebrationState<TDependency> : GameState<TDependency>
{
    /// <summary>Logged on entry, if there is one.</summary>
    protected virtual string? EntryText => null;

    protected sealed override Task Visit(CancellationToken visit)
    {
        if (EntryText is { } text) DebugPivran.Log(() => text);
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_MUSIC));
        GameEnd.Announce(celebrate: true);
        return Task.CompletedTask;
    }
}
