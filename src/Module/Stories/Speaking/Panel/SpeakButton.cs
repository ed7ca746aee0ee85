namespace Pivran.Manager.Story.Shared;

/// <summary>
/// Clicks once for each press: at the tap, or while a finger still holds it. Who knows voice messages holds a microphone for as
/// long as he speaks, and a click that comes with the release would begin to listen when all has been said.
/// </summary>
public sealed class SpeakButton : Button, IReleaseHandler
{
    /// <summary>Time enough for a drag to begin, and less than a child takes to the first word.</summary>
    const float Delay = 0.15f;

    Routine? hold;
    bool hasClicked;

    /// <summary>From the click of a held press to its release.</summary>
    public bool IsHeld { get; private set; }

    public override void OnPress(PointerEvent pointer)
    {
        base.OnPress(pointer);
        hasClicked = false;
        hold = StartRoutine(ClickSoon());
    }

    public void OnRelease(PointerEvent pointer)
    {
        IsHeld = false;
        LetGo();
    }

    public override void OnClick(PointerEvent pointer)
    {
        if (!hasClicked)
            base.OnClick(pointer);
    }

    /// <summary>The press becomes a drag.</summary>
    public void LetGo() => hold?.Stop();

    IEnumerator<Yield> ClickSoon()
    {
        yield return Yield.Seconds(Delay);
        if (!IsUsable)
            yield break;

        hasClicked = IsHeld = true;
        Invoke();
    }
}
