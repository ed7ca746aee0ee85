// Stopping, pausing, fading and muting. Only Clear drops a done callback, and nothing moves one.
public sealed partial class SoundManager
{
    const string MusicMuteKey = "is_music_mute", FxMuteKey = "is_fx_mute", FxOneShotMuteKey = "is_fx_oneshot_mute";

    /// <summary>1 is muted, 0 is sound on. Kept in the preferences.</summary>
    public int isMuteMusic { get => Preferences.GetInt(MusicMuteKey); set => SetMute(MusicMuteKey, sourceMusic, value); }

    /// <inheritdoc cref="isMuteMusic"/>
    public int isMuteFx { get => Preferences.GetInt(FxMuteKey); set => SetMute(FxMuteKey, sourceFx, value); }

    /// <inheritdoc cref="isMuteMusic"/>
    public int isMuteFxOneShot
    {
        get => Preferences.GetInt(FxOneShotMuteKey);
        set => SetMute(FxOneShotMuteKey, sourceFxOneShot, value);
    }

    /// <summary>Does nothing to music that somebody else has started.</summary>
    public void StopMusic(object? owner = null)
    {
        if (musicOwner == owner) sourceMusic?.Stop();
    }

    public void StopFx()
    {
        waitingLine?.Stop();
        sourceFx?.Stop();
    }

    /// <summary>Stops the shared one-shots and every extra source. Nothing is destroyed.</summary>
    public void StopFxOneShot()
    {
        waitingLine?.Stop();
        sourceFxOneShot?.Stop();
        foreach (var source in lstAudioSourceOneShotPlaying) source.Stop();
        lstAudioSourceOneShotPlaying.Clear();
    }

    /// <summary>Ends the oldest extra source whose object is named after the clip.</summary>
    public void StopFxOneShot(AudioClip? clip)
    {
        var found = lstAudioSourceOneShotPlaying.Find(source => !source.IsDestroyed && source.Owner.Name == clip?.Name);
        if (found is null) return;
        found.Stop();
        lstAudioSourceOneShotPlaying.Remove(found);
        DestroyClipObject(found.Owner);
    }

    public void StopFxAndOneShot()
    {
        StopFx();
        StopFxOneShot();
    }

    public void StopAll()
    {
        sourceMusic?.Stop();
        StopFxAndOneShot();
    }

    /// <summary>Stops everything and drops the fades and the done callbacks that are still to come.</summary>
    public void Clear()
    {
        StopAll();
        StopAllRoutines();
        foreach (var holder in clipObjects) holder.Destroy();
        clipObjects.Clear();
    }

    public void PauseMusic(bool is_pause = true) => sourceMusic?.SetPaused(is_pause);

    public void PauseFx(bool is_pause = true) => sourceFx?.SetPaused(is_pause);

    public void PauseFxOneShot(bool is_pause = true)
    {
        sourceFxOneShot?.SetPaused(is_pause);
        foreach (var source in lstAudioSourceOneShotPlaying) source.SetPaused(is_pause);
    }

    public void PauseFxAndOneShot(bool is_pause = true)
    {
        PauseFx(is_pause);
        PauseFxOneShot(is_pause);
    }

    /// <summary>Every source in the scene, those of games and story players too, whoever paused it.</summary>
    public void PauseAllAudio(bool is_pause = true)
    {
        foreach (var source in World.FindAll<AudioSource>()) source.SetPaused(is_pause);
    }

    public void ResumeAllAudio() => PauseAllAudio(false);

    /// <summary>The music plays on at the final volume.</summary>
    public void FadeOutMusic(float toVolume, float duration = 1, Action? callback = null) =>
        StartRoutine(IEFadeSound(sourceMusic, toVolume, duration, callback));

    public void FadeOutSound(float toVolume, float duration = 1, Action? callback = null) =>
        StartRoutine(IEFadeSound(sourceFx, toVolume, duration, callback));

    static IEnumerator<Yield> IEFadeSound(AudioSource? audio, float toVolume, float duration, Action? callback)
    {
        if (audio is null)
        {
            log.Warning("Fade Sound Fall! Null audio ");
            yield break;
        }

        // A clip that starts meanwhile keeps its own volume, or the next game's music would fade out with the last one's.
        var faded = audio.Clip;
        var froVolume = audio.Volume;
        for (var time = 0f; time < duration;)
        {
            time += Clock.Delta;
            if (audio.Clip == faded) audio.Volume = float.Lerp(froVolume, toVolume, Math.Min(time / duration, 1));
            yield return Yield.Frame;
        }

        if (audio.Clip == faded) audio.Volume = toVolume;
        callback?.Invoke();
    }

    static void SetMute(string key, AudioSource? source, int value)
    {
        Preferences.SetInt(key, value);
        Preferences.Save();
        source?.Mute = value == 1;
    }

    /// <summary>Applies the stored settings to the sources.</summary>
    void UpdateSoundSetting() => (isMuteMusic, isMuteFx, isMuteFxOneShot) = (isMuteMusic, isMuteFx, isMuteFxOneShot);
}
