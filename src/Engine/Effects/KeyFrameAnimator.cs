namespace Pivran.Engine;

/// <summary>
/// Moves its object along curves written as in a skeleton file (<c>y="0 40 0"</c>, <c>turn="wave 5"</c>), on top of the place,
/// turn and scale that it has. Switched off it stands still; switched on it begins again.
/// </summary>
public sealed class KeyFrameAnimator : Component
{
    Curve? x, y, turn, scale, alpha;
    Vector2 shift;
    float time, turned, scaled = 1;

    [Scene] public float Duration { get; set; } = 1;
    [Scene] public bool Loop { get; set; } = true;

    /// <summary>The share of the movement at which it begins, so that neighbours do not move in step.</summary>
    [Scene] public float Phase { get; set; }

    [Scene] public string? X { get; set; }
    [Scene] public string? Y { get; set; }
    [Scene] public string? Turn { get; set; }
    [Scene] public string? Zoom { get; set; }

    /// <summary>Of the object's group, or else of its graphic.</summary>
    [Scene] public string? Fade { get; set; }

    protected override void OnWake() =>
        (x, y, turn, scale, alpha) = (Read(X, 0), Read(Y, 0), Read(Turn, 0), Read(Zoom, 1), Read(Fade, 1));

    protected override void OnEnable()
    {
        time = 0;
        Apply();
    }

    protected override void OnFrame()
    {
        time += Clock.DeltaFor(Owner);
        Apply();
    }

    Curve? Read(string? text, float rest) =>
        text == null ? null : CurveReader.Read(SkeletonLine.Of(ToString(), text), Duration, rest);

    /// <summary>Adds only what has changed since the last frame, so that tweens and code can move the object as well.</summary>
    void Apply()
    {
        var share = Phase + time / Math.Max(Duration, 0.001f);
        share = Loop ? share % 1 : Math.Min(share, 1);

        var newShift = new Vector2(x?.At(share) ?? 0, y?.At(share) ?? 0);
        var (newTurn, newScale) = (turn?.At(share) ?? 0, Math.Max(scale?.At(share) ?? 1, 0.001f));
        Owner.AnchoredPosition += newShift - shift;
        Owner.Rotation += newTurn - turned;
        Owner.Scale *= newScale / scaled;
        (shift, turned, scaled) = (newShift, newTurn, newScale);

        if (alpha == null) return;
        if (Owner.Get<CanvasGroup>() is { } group) group.Alpha = alpha.At(share);
        else if (Owner.Get<Graphic>() is { } graphic) graphic.Alpha = alpha.At(share);
    }
}
