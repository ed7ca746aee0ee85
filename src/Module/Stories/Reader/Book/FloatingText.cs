namespace Pivran.Manager.Story.Shared;

/// <summary>The bubble that shows the word of a tapped thing.</summary>
public sealed class FloatingText : Component
{
    [Scene] CanvasGroup canvasGroup;
    [Scene] Text floatingText;
    [Scene] SceneObject tail;

    /// <summary>Between the bubble and what it points at, as a share of its height.</summary>
    [Scene] float gap = 0.2f;

    public CanvasGroup CanvasGroup => canvasGroup;

    /// <summary>The bubble takes the size of the text at once.</summary>
    public void SetText(string text)
    {
        floatingText.Value = text;
        Layout.Rebuild(Owner);
    }

    /// <summary>
    /// Stands on top of a thing, so as not to hide its face; where that would hide a text, it hangs beneath the thing.
    /// All boxes are in world units.
    /// </summary>
    public void PointAt(Rect thing, IEnumerable<Rect> texts)
    {
        Place(thing, isAbove: true);
        if (texts.Any(Owner.WorldBounds.Overlaps)) Place(thing, isAbove: false);

        // At the page's edge it is moved in until all of it shows.
        var (box, screen) = (Owner.WorldBounds, Screen.WorldRect);
        Owner.Position += Vector2.Max(Vector2.Zero, screen.Min - box.Min) + Vector2.Min(Vector2.Zero, screen.Max - box.Max);
    }

    void Place(Rect thing, bool isAbove)
    {
        Owner.Pivot = new Vector2(0.5f, isAbove ? -gap : 1 + gap);
        Owner.Position = new Vector2(thing.Center.X, isAbove ? thing.Top : thing.Bottom);

        var overlap = MathF.Abs(tail.AnchoredPosition.Y);
        tail.AnchorMin = tail.AnchorMax = new Vector2(0.5f, isAbove ? 0 : 1);
        tail.AnchoredPosition = new Vector2(0, isAbove ? overlap : -overlap);
        tail.Rotation = isAbove ? 0 : 180;
    }
}
