using Pivran.Game.Helper;

/// <summary>A game's first state: the music starts, the title comes, the game's name is spoken and the title leaves.</summary>
public abstract class TitleState<TDependency> : GameState<TDependency>
{
    /// <summary>Loops from now on. None where a later state starts the music.</summary>
    protected virtual AudioClip? Music => null;

    protected abstract AudioClip? SpokenName { get; }

    protected sealed override async Task Visit(object? data, CancellationToken visit)
    {
        Receive(data);
        if (Music is { } music) SoundCommand.Play(SoundChannel.PLAY_MUSIC, music, loop: true);
        await BeforeName(visit);
        await Task.WhenAll(SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND_NEW_OBJECT, SpokenName, visit), DuringName(visit));
        await AfterName(visit);
        Finish();
    }

    /// <summary>Takes what the manager hands over, before anything else happens.</summary>
    protected virtual void Receive(object? data) { }

    protected virtual Task BeforeName(CancellationToken visit) => Task.CompletedTask;

    /// <summary>Runs beside the spoken name; the longer of the two counts.</summary>
    protected virtual Task DuringName(CancellationToken visit) => Task.CompletedTask;

    protected abstract Task AfterName(CancellationToken visit);

    /// <summary>Raises the status that begins the first turn.</summary>
    protected abstract void Finish();
}
