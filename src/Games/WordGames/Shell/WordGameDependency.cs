namespace Pivran.XQ5;

/// <summary>What every word game's configuration has; each adds a section for each of its states.</summary>
[Scene]
public abstract class WordGameConfig
{
    public AudioClip audioBackground;
}

/// <summary>Holds the game's configuration and keeps its music playing.</summary>
public abstract class WordGameDependency<TConfig> : Dependency where TConfig : WordGameConfig
{
    [Scene] protected TConfig configSO;

    protected override void OnStart() => PlayMusic();

    protected override void OnPause(bool paused)
    {
        if (!paused && Owner.Get<FSMSystem>() is not { IsHalted: true }) PlayMusic();
    }

    void PlayMusic() => SoundCommand.Play(SoundChannel.PLAY_MUSIC, configSO.audioBackground, loop: true);
}
