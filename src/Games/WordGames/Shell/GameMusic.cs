namespace Pivran.XQ5;

/// <summary>A game's music, on the game's root. Once begun, it is taken up again whenever the program comes back.</summary>
public sealed class GameMusic : Component
{
    [Scene] AudioClip clip;
    [Scene] float volume = 1;

    /// <summary>Switched off where a state calls <see cref="Play"/>.</summary>
    [Scene] bool playsAtStart = true;

    bool hasBegun;

    public void Play()
    {
        hasBegun = true;
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, clip, volume, loop: true);
    }

    protected override void OnStart()
    {
        if (playsAtStart) Play();
    }

    protected override void OnPause(bool paused)
    {
        if (hasBegun && !paused && Owner.Get<FSMSystem>() is not { IsHalted: true }) Play();
    }
}
