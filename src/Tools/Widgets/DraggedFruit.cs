using Pivran.Game.Helper;

namespace Pivran.Tools.Widgets;

/// <summary>Follows the finger as far as the edges of its parent.</summary>
public sealed class DraggedFruit : Component, IDragHandler
{
    Vector2 home, grip;

    public event Action<DraggedFruit>? Moved, Dropped;

    public void OnDragBegin(PointerEvent pointer)
    {
        Owner.MoveToFront();
        grip = Owner.Position - Screen.ToWorld(pointer.PressPosition);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (UIDragLimiter.CalculateWorldSpaceLimits(Owner, Owner.Parent) is not [var top, var right, var bottom, var left])
            return;
        Owner.Position = Vector2.Clamp(pointer.WorldPosition + grip, new(left, bottom), new(right, top));
        Moved?.Invoke(this);
    }

    public void OnDragEnd(PointerEvent pointer) => Dropped?.Invoke(this);

    public void GoHome()
    {
        Enabled = false;
        Owner.ScaleTo(1, 0.4f);
        Owner.MoveAnchoredTo(home, 0.4f).Eased(Ease.OutBack).OnEnd(() => Enabled = true);
    }

    protected override void OnWake() => home = Owner.AnchoredPosition;
}
