/// <summary>Something of a game that a child taps or drags. It starts closed, and is pale while it is.</summary>
[Requires(typeof(CanvasGroup))]
public abstract class Touchable : Component
{
    const float PalingSeconds = 0.25f;

    [Scene] bool open;

    /// <summary>How pale it looks while closed, from 0 to 1. Use less where the child studies it before it opens.</summary>
    [Scene] float closedPaleness = 1;

    /// <summary>The part that turns pale; left out, all of it.</summary>
    [Scene] CanvasGroup? paledPart;

    /// <summary>While it is closed, touches reach the scenery behind it.</summary>
    public bool IsOpen
    {
        get => open;
        set
        {
            open = value;
            if (value) IsChosen = false;
            Group.BlocksTouches = Group.Interactable = value;
        }
    }

    /// <summary>What the child has chosen keeps its colours while it is judged, though it is closed. Opening ends that.</summary>
    public bool IsChosen { get; set; }

    CanvasGroup Group => field ??= Owner.Require<CanvasGroup>();

    private protected virtual bool IsInUse => false;

    float DuePaleness => open || IsChosen || IsInUse ? 0 : closedPaleness;

    protected override void OnWake()
    {
        IsOpen = open;
        paledPart ??= Group;
        paledPart.Paleness = DuePaleness;
    }

    protected sealed override void OnLateFrame()
    {
        var step = Clock.UnscaledDelta / PalingSeconds;
        paledPart!.Paleness += Math.Clamp(DuePaleness - paledPart.Paleness, -step, step);
    }
}

public static class Touchables
{
    public static void SetOpen(this IEnumerable<Touchable> things, bool isOpen)
    {
        foreach (var thing in things) thing.IsOpen = isOpen;
    }
}
