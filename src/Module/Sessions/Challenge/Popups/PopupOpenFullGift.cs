using Pivran.Game.Helper;
using Pivran.Support;

namespace Pivran.Manager.ReadingChallenge;

/// <summary>The celebration after the last gift. It closes by itself, and the cheer rings on.</summary>
public sealed class PopupOpenFullGift : PopupBase
{
    const float Seconds = 3;

    [Scene] AudioClip cheer;

    protected override void OnEnable()
    {
        PlayAudioHelper.PlayAudio(cheer);
        StartRoutine(CloseSoon());
    }

    protected override void OnDisable() => StopAllRoutines();

    IEnumerator<Yield> CloseSoon()
    {
        yield return Yield.Seconds(Seconds);
        Close();
    }
}
