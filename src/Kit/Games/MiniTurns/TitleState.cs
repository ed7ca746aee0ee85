using Pivran.Game.Helper;

/// <summary>A game's first state: the music starts, the title comes, the game's name is spoken and the title leaves.</summary>
public abstract class TitleState<TDependency> : GameState<TDependency>
{
    /// <summary>Loops from now on. None where a later state starts the music.</summary>
    protected virtual AudioClip? Music => null;

    protected abstract AudioClip? SpokenName { get; }

    protected sealed override async Task Visit(CancellationToken visit)
    {
        Receive();
        if (Music is { } music) SoundCommand.Play(SoundChannel.PLAY_MUSIC, music, loop: true);
        await BeforeName(visit);
        await Task.WhenAll(SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND_NEW_OBJECT, SpokenName, visit), DuringName(visit));
        await AfterName(visit);
        Finish();
    }

    protected virtual Task BeforeName(CancellationToken visit) => Task.CompletedTask;

    /// <summary>Runs beside the spoken name; the longer of the two counts.</summary>
    protected virtual Task DuringName(CancellationToken visit) => Task.CompletedTask;

    protected abstract Task AfterName(CancellationToken visit);

    /// <summary>Raises the status that begins the first turn.</summary>
    protected abstract void Finish();

    private protected virtual void Receive() { }
}

/// <summary>A title that needs something from the manager, such as the camera.</summary>
public abstract class TitleState<TDependency, TData> : TitleState<TDependency>
{
    /// <summary>Takes it before anything else happens.</summary>
    protected abstract void Receive(TData data);

    private protected sealed override void Receive() => Receive(Received<TData>());
}
