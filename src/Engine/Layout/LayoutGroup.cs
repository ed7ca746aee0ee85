namespace Pivran.Engine;

public enum ChildAlignment { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }

/// <summary>Places the visible children in sibling order. Their anchors and pivots stay as they are.</summary>
public abstract class LayoutGroup : LayoutRule
{
    [Scene] public Insets Padding { get; set => Change(ref field, value); }

    /// <summary>Where the children lie when they do not fill the group.</summary>
    [Scene] public ChildAlignment Align { get; set => Change(ref field, value); } = ChildAlignment.Center;

    internal abstract SizeWish Measure(Axis axis);

    /// <summary>Whether the group sets its children's size along that axis.</summary>
    internal abstract bool Sizes(Axis axis);

    protected internal override void OnChildrenChanged() => MarkDirty();

    protected float PaddingAlong(Axis axis) =>
        axis == Axis.Horizontal ? Padding.Left + Padding.Right : Padding.Top + Padding.Bottom;

    protected float Room(Axis axis) => Owner.Size.Along(axis) - PaddingAlong(axis);

    /// <summary>How far from the left or the top something of that size begins.</summary>
    protected float AlignedStart(Axis axis, float size) =>
        (Room(axis) - size) * (axis == Axis.Horizontal ? (int)Align % 3 : (int)Align / 3) / 2;

    /// <summary>Puts a child at a distance from the left or the top, inside the padding.</summary>
    protected void Place(SceneObject child, Axis axis, float start, float size)
    {
        child.SetSize(axis, size);
        var pivot = axis == Axis.Horizontal
            ? Owner.Rect.Left + Padding.Left + start + size * child.Pivot.X
            : Owner.Rect.Top - Padding.Top - start - size * (1 - child.Pivot.Y);
        child.LocalPosition = child.LocalPosition.With(axis, pivot);
    }
}
