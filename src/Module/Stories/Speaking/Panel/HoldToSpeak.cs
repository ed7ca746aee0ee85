namespace Pivran.Manager.Story.Shared;

/// <summary>
/// Clicks its button while the finger still lies on it. Who knows voice messages holds a microphone for as long as he speaks,
/// and a click that comes with the release would begin to listen when all has been said.
/// </summary>
public sealed class HoldToSpeak : Component, IPressHandler, IReleaseHandler
{
    /// <summary>Time enough for a drag to begin, and less than a child takes to the first word.</summary>
    const float Delay = 0.15f;

    Routine? hold;

    public void OnPress(PointerEvent pointer) => hold = StartRoutine(ClickSoon());

    public void OnRelease(PointerEvent pointer) => LetGo();

    public void LetGo() => hold?.Stop();

    IEnumerator<Yield> ClickSoon()
    {
        yield return Yield.Seconds(Delay);
        if (Owner.Require<Button>() is { IsUsable: true } button)
            button.Invoke();
    }
}
