namespace Pivran.Support.Tooltips;

/// <summary>The frame that a tour lays around the thing it speaks of.</summary>
public sealed class TourFrame : Component
{
    public void Match(SceneObject target, Vector2 padding)
    {
        Owner.Position = target.ToWorld(target.Rect.Center);
        Owner.Size = target.Size + 2 * padding;
    }

    /// <summary>Puts the bubble at a point of the frame, given in shares of its size, plus an offset.</summary>
    public void Place(TourBubble bubble, Vector2 side, Vector2 offset)
    {
        bubble.Owner.Position = Owner.ToWorld(Owner.Rect.PointAt(side));
        bubble.Owner.AnchoredPosition += offset;
        bubble.KeepOnScreen();
    }
}
