namespace Pivran.Desktop;

/// <summary>A button that a small child does not set off: it must be held until its ring is full. A tap only says so.</summary>
public sealed class LongPress : Component, IPressHandler, IReleaseHandler
{
    public const float HoldSeconds = 1.5f;
    const float HintSeconds = 3;

    [Scene] Image ring;
    [Scene] SceneObject hint;

    bool isHeld;
    double hintUntil;

    public event Action? Completed;

    public void OnPress(PointerEvent pointer) => isHeld = true;

    public void OnRelease(PointerEvent pointer) => LetGo();

    protected override void OnFrame()
    {
        if (isHeld)
        {
            ring.FillAmount += Clock.UnscaledDelta / HoldSeconds;
            hintUntil = Clock.UnscaledTime + HintSeconds;
        }

        if (ring.FillAmount >= 1)
        {
            LetGo();
            hintUntil = 0;
            Completed?.Invoke();
        }

        hint.SetActive(Clock.UnscaledTime < hintUntil);
    }

    void LetGo()
    {
        isHeld = false;
        ring.FillAmount = 0;
    }
}
