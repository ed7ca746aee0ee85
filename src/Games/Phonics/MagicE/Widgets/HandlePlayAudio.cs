namespace Pivran.Game.MagicE;

public static class HandlePlayAudio
{
    /// <summary>Plays over whatever else sounds. A star may have no sound, and that is no fault.</summary>
    public static void PlayAudio(AudioClip? clip)
    {
        if (clip is not null) SoundCommand.Play(SoundChannel.PLAY_SOUND_NEW_OBJECT, clip);
    }
}
