using PivranBase.Observer;

/// <summary>
/// Carries out the sound commands of the bus. Exactly one may answer: with two, every sound and callback doubles.
/// </summary>
public sealed class SoundListenner : Component, EventListener<SoundChannel>
{
    [Scene] bool isEnable;

    public void OnMMEvent(SoundChannel eventType)
    {
        var clip = eventType.AudioClip;
        var done = eventType.ActionDone;
        var volume = eventType.Volume;
        var loop = eventType.Loop;
        var sound = SoundManager.Instance;
        switch (eventType.EventName)
        {
            case SoundChannel.PLAY_MUSIC: sound.PlayMusic(clip, done, volume, loop, eventType.MusicOwner); break;
            case SoundChannel.STOP_MUSIC: sound.StopMusic(eventType.MusicOwner); break;
            case SoundChannel.PAUSE_MUSIC: sound.PauseMusic(true); break;
            case SoundChannel.RESUME_MUSIC: sound.PauseMusic(false); break;
            case SoundChannel.FADE_OUT_MUSIC: sound.FadeOutMusic(volume, eventType.DurFadeOutSound, done); break;
            case SoundChannel.PLAY_SOUND: sound.PlayFx(clip, done, loop, volume); break;
            case SoundChannel.STOP_SOUND: sound.StopFx(); break;
            case SoundChannel.PAUSE_SOUND: sound.PauseFxAndOneShot(eventType.IsPausing); break;
            case SoundChannel.FADE_OUT_SOUND: sound.FadeOutSound(volume, eventType.DurFadeOutSound, done); break;
            case SoundChannel.PLAY_SOUND_NEW_OBJECT: sound.PlayFxOnNewGameObject(clip, done, volume); break;
            case SoundChannel.PLAY_SOUND_LOOP_NEW_OBJECT: sound.PlayFxOnNewGameObject(clip, volume, loop); break;
            case SoundChannel.STOP_SOUND_LOOP_NEW_OBJECT: sound.StopFxOneShot(clip); break;
            case SoundChannel.PAUSE_ALL_AUDIO: sound.PauseAllAudio(eventType.IsPausing); break;
            case SoundChannel.RESUME_ALL_AUDIO: sound.ResumeAllAudio(); break;
            case SoundChannel.STOP_ALL_SOUND_BY_DESTROY: sound.StopAll(); break;
        }
    }

    /// <summary>Gives a scene that is opened alone the sound that the module's start scene brings, unless it is there.</summary>
    public static void EnsureInScene()
    {
        if (World.FindAll<SoundListenner>().Exists(listener => listener.isEnable)) return;
        SoundManager.CreateWithHolders().Owner.Add(new SoundListenner { isEnable = true });
    }

    protected override void OnEnable()
    {
        if (isEnable) this.ObserverStartListening();
    }

    protected override void OnDisable()
    {
        if (isEnable) this.ObserverStopListening();
    }
}
