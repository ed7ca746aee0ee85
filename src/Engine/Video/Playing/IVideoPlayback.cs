namespace Pivran.Engine;

/// <summary>A component that plays video, as those see it who pause and resume every player of the scene.</summary>
public interface IVideoPlayback
{
    /// <summary>A file is open, so that it can be played and paused.</summary>
    bool HasControl { get; }

    bool IsPlaying { get; }

    /// <summary>Whether the player looks after itself when the program is paused and resumed.</summary>
    bool PauseOnAppPause { get; set; }
    bool PlayOnAppResume { get; set; }

    void Play();
    void Pause();
}
