namespace Pivran.XQ5;

/// <summary>The two ways in which the word games play a clip.</summary>
public static class GameSounds
{
    /// <summary>Over whatever else sounds.</summary>
    public static void PlayOver(AudioClip? clip) => SoundCommand.Play(SoundChannel.PLAY_SOUND_NEW_OBJECT, clip);

    public static Task PlayOver(AudioClip? clip, CancellationToken cancel) =>
        SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND_NEW_OBJECT, clip, cancel);

    /// <summary>On the one effect channel, where it cuts the clip before it and is cut by <c>StopFx</c>.</summary>
    public static void PlayAlone(AudioClip? clip) => SoundCommand.Play(SoundChannel.PLAY_SOUND, clip);

    public static Task PlayAlone(AudioClip? clip, CancellationToken cancel) =>
        SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND, clip, cancel);
}
