/*
 * Says a number by matching its text to one of six clips, during the counting and after a right
 * pick. Counting on to 8 is silent at 7 and 8.
 */
using Pivran.Game.Helper;

namespace Pivran.Game.LetCount;

public static class HandlePlayAudioNumber
{
    /// <summary>Only one to six have a voice.</summary>
    public static void PlayAudioNumber(string number, AudioNumber voices)
    {
        var clip = number switch
        {
            "1" => voices.One,
            "2" => voices.Two,
            "3" => voices.Three,
            "4" => voices.Four,
            "5" => voices.Five,
            "6" => voices.Six,
            _ => null,
        };
        if (clip is not null) PlayAudioHelper.PlayAudio(clip);
    }
}
