/// <summary>A sound command on the bus. <see cref="SoundListenner"/> carries it out.</summary>
public record struct SoundChannel
{
    public const string PLAY_MUSIC = "PLAY_MUSIC";
    public const string STOP_MUSIC = "STOP_MUSIC";
    public const string PAUSE_MUSIC = "PAUSE_MUSIC";
    public const string RESUME_MUSIC = "RESUME_MUSIC";
    public const string FADE_OUT_MUSIC = "FADE_OUT_MUSIC";
    public const string PLAY_SOUND = "PLAY_SOUND";
    public const string STOP_SOUND = "STOP_SOUND";
    public const string PAUSE_SOUND = "PAUSE_SOUND";
    public const string FADE_OUT_SOUND = "FADE_OUT_SOUND";
    public const string PLAY_SOUND_NEW_OBJECT = "PLAY_SOUND_NEW_OBJECT";
    public const string PLAY_SOUND_LOOP_NEW_OBJECT = "PLAY_SOUND_LOOP_NEW_OBJECT";
    public const string STOP_SOUND_LOOP_NEW_OBJECT = "STOP_SOUND_LOOP_NEW_OBJECT";
    public const string PAUSE_ALL_AUDIO = "PAUSE_ALL_AUDIO";
    public const string RESUME_ALL_AUDIO = "RESUME_ALL_AUDIO";
    public const string STOP_ALL_SOUND_BY_DESTROY = "STOP_ALL_SOUND_BY_DESTROY";

    public string EventName;
    public AudioClip? AudioClip;

    /// <summary>Of the clip to play, or where a fade ends.</summary>
    public float Volume;

    public bool Loop;

    /// <summary>Called when the clip's length has passed or the fade has ended.</summary>
    public Action? ActionDone;

    public float DurFadeOutSound;

    /// <summary>Without it "PAUSE_SOUND" and "PAUSE_ALL_AUDIO" resume.</summary>
    public bool IsPausing;

    /// <summary>
    /// Whose music it is: null for the content that runs, such as a game. "STOP_MUSIC" leaves the music of all others alone.
    /// </summary>
    public object? MusicOwner;

    /// <summary>For the commands that play.</summary>
    public SoundChannel(string nameEvent, AudioClip? audioClip, Action? actionDone = null, float volume = 1, bool loop = false)
    {
        EventName = nameEvent;
        AudioClip = audioClip;
        ActionDone = actionDone;
        Volume = volume;
        Loop = loop;
    }

    /// <summary>For the commands that fade.</summary>
    public SoundChannel(string nameEvent, float volume = 1, float duration = 0, Action? actionDone = null)
    {
        EventName = nameEvent;
        Volume = volume;
        DurFadeOutSound = duration;
        ActionDone = actionDone;
    }

    /// <summary>For the commands that stop, pause and resume. The volume is 0.</summary>
    public SoundChannel(string nameEvent) => EventName = nameEvent;
}
