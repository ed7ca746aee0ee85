using PivranBase.Observer;

/// <summary>Raises the sound commands that games send most.</summary>
public static class SoundCommand
{
    /// <summary>
    /// Plays a clip with one of the commands that play, and waits for its length. Cancelling ends only the waiting.
    /// </summary>
    public static Task PlayAndWait(string command, AudioClip? clip, CancellationToken cancel)
    {
        cancel.ThrowIfCancellationRequested();
        var finished = false;
        ObserverManager.TriggerEvent(new SoundChannel(command, clip, () => finished = true));
        return Wait.Until(() => finished, cancel);
    }

    public static void Play(string command, AudioClip? clip, float volume = 1, bool loop = false) =>
        ObserverManager.TriggerEvent(new SoundChannel(command, clip, null, volume, loop));

    /// <summary>Takes the music to that volume, up or down. It goes on playing.</summary>
    public static void FadeMusic(float volume, float seconds) =>
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.FADE_OUT_MUSIC, volume, seconds));
}
