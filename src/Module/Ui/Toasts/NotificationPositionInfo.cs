/*
 * Computes where a toast starts and rests for each NotificationPosition; the pivot also serves as
 * both anchors, and y grows upwards.
 */
namespace Pivran.Support.Notification;

using static NotificationPosition;

/// <summary>Where a toast comes from and where it rests, measured from the point of the screen that it hangs on.</summary>
public sealed record NotificationPositionInfo(
    Vector2 InitialPosition, Vector2 TargetPosition, Vector2 Pivot, NotificationPosition Position)
{
    public Vector2 AnchorMin => Pivot;
    public Vector2 AnchorMax => Pivot;

    public static NotificationPositionInfo For(NotificationPosition position, Vector2 size, float containerWidth, Vector2 offset)
    {
        // Bottom corner toasts slide in level, from further out than their own width. With a width
        // of 300, a container of 1000 and an offset of (20, 30), BottomLeft moves from (-800, 30)
        // to (20, 30).
        var outside = size.X + containerWidth / 2;
        return position switch
        {
            Top => new(new(0, size.Y), new(0, -offset.Y), new(0.5f, 1), position),
            Bottom => new(new(0, -size.Y), new(0, offset.Y), new(0.5f, 0), position),
            TopLeft => new(new(-size.X, size.Y), new(offset.X, -offset.Y), new(0, 1), position),
            TopRight => new(size, -offset, new(1, 1), position),
            BottomLeft => new(new(-outside, offset.Y), offset, new(0, 0), position),
            BottomRight => new(new(outside, offset.Y), new(-offset.X, offset.Y), new(1, 0), position),
            _ => new(Vector2.Zero, Vector2.Zero, new(0.5f, 0.5f), position),
        };
    }
}
