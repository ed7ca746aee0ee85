using PivranBase.Observer;

/// <summary>The last state of most games: it lets a voice finish, stops the music and hands over to the common celebration.</summary>
public abstract class CelebrationState<TDependency> : GameState<TDependency>
{
    /// <summary>Logged on entry, if there is one.</summary>
    protected virtual string? EntryText => null;

    protected sealed override async Task Visit(CancellationToken visit)
    {
        if (EntryText is { } text) DebugPivran.Log(() => text);
        if (SoundManager.Existing?.SpeechLeft is > 0 and var seconds) await Wait.Seconds(seconds, visit);
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_MUSIC));
        GameEnd.Announce(celebrate: true);
    }
}
