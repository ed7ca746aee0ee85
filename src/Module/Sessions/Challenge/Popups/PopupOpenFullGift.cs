using Pivran.Support;

namespace Pivran.Manager.ReadingChallenge;

/// <summary>The celebration after the last gift. It closes by itself.</summary>
public sealed class PopupOpenFullGift : PopupBase
{
    const float Seconds = 3;

    protected override void OnEnable() => StartRoutine(CloseSoon());

    protected override void OnDisable() => StopAllRoutines();

    IEnumerator<Yield> CloseSoon()
    {
        yield return Yield.Seconds(Seconds);
        Close();
    }
}
