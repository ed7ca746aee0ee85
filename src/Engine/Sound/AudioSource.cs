namespace Pivran.Engine;

/// <summary>Plays one clip, and any number of one-shots over it. Hiding or destroying it silences it.</summary>
public sealed class AudioSource : Component
{
    readonly List<Voice> voices = [];

    [Scene] public AudioClip? Clip { get; set; }

    /// <summary>From 0 to 1. It also changes one-shots that already sound.</summary>
    [Scene] public float Volume { get; set => field = Math.Clamp(value, 0, 1); } = 1;

    [Scene] public bool Loop { get; set; }
    [Scene] public bool Mute { get; set; }

    /// <summary>Speech hushes music less than other sounds.</summary>
    public bool IsMusic { get; set; }

    /// <summary>The seconds until all that it says is said.</summary>
    public float SpeechLeft => voices.Select(static voice => voice.SpeechLeft).DefaultIfEmpty().Max();

    [Scene] public bool PlayOnEnable { get; set; }

    /// <summary>Paused is not playing.</summary>
    public bool IsPlaying => voices.Exists(static voice => !voice.IsOver && !voice.IsPaused);

    /// <summary>How far the clip has played, in seconds.</summary>
    public float Time => voices.Find(static voice => !voice.IsOneShot && !voice.IsOver) is { Clip.Length: > 0 } playing
        ? (float)(playing.Time % playing.Clip.Length)
        : 0;

    /// <summary>Plays the clip from its start.</summary>
    public void Play() => PlayFrom(0);

    public void PlayFrom(float seconds)
    {
        foreach (var voice in voices) voice.IsStopped |= !voice.IsOneShot;
        Sound(Clip, 1, isOneShot: false, Math.Max(seconds, 0));
    }

    public void PlayOneShot(AudioClip? clip, float volume = 1) => Sound(clip, volume, isOneShot: true);

    public void Stop()
    {
        foreach (var voice in voices) voice.IsStopped = true;
        voices.Clear();
    }

    /// <summary>Ends the recordings of speech that it plays, and nothing else.</summary>
    public void StopSpeech()
    {
        foreach (var voice in voices) voice.IsStopped |= voice.Clip.Speech is not null;
    }

    public void Pause() => SetPaused(true);

    /// <summary>Goes on with what was paused; what was stopped stays silent.</summary>
    public void Resume() => SetPaused(false);

    public void SetPaused(bool paused)
    {
        foreach (var voice in voices) voice.SetPaused(paused);
    }

    protected override void OnEnable()
    {
        if (PlayOnEnable) Play();
    }

    protected override void OnDisable()
    {
        voices.RemoveAll(static voice => voice.IsRingingOut);
        Stop();
    }

    void Sound(AudioClip? clip, float volume, bool isOneShot, float from = 0)
    {
        if (clip.IsMissing() || !IsLive) return;

        // The device lags a little behind the clock: a voice is kept, and can be stopped, for a second past its end.
        voices.RemoveAll(static voice => voice.IsStopped || (voice.IsOver && voice.Time > voice.Clip.Length + 1));
        voices.Add(new Voice(this, clip, volume, isOneShot, from));
        Mixer.Play(voices[^1]);
    }
}
