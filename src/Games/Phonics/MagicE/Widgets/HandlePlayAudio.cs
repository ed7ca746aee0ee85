namespace Pivran.Game.MagicE;

public static class HandlePlayAudio
{
    /// <summary>A star may have no sound, and that is no fault.</summary>
    public static void PlayAudio(AudioClip? clip, bool isShareAudioSource = false)
    {
        if (clip is null) return;
        SoundCommand.Play(isShareAudioSource ? SoundChannel.PLAY_SOUND : SoundChannel.PLAY_SOUND_NEW_OBJECT, clip);
    }
}
