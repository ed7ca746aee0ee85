using Pivran.Game.Helper;

namespace Pivran.Game.LetCount;

public static class HandlePlayAudioNumber
{
    /// <summary>Only one to six have a voice.</summary>
    public static void PlayAudioNumber(int number, AudioNumber voices)
    {
        AudioClip[] clips = [voices.One, voices.Two, voices.Three, voices.Four, voices.Five, voices.Six];
        if (clips.ElementAtOrDefault(number - 1) is { } clip) PlayAudioHelper.PlayAudio(clip);
    }
}
