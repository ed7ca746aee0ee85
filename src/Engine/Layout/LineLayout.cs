/*
 * Lays the children that take part one after another along one axis and aligns each by itself
 * across the other. Measure reports their combined wish plus padding, and Apply divides the room
 * that the group really has. Both rest on WishOf, so what is asked for and what is handed out
 * follow the same rules. Nothing is kept between passes: each call reads the children anew.
 */
namespace Pivran.Engine;

/// <summary>How a row or a column treats its children's size along one axis.</summary>
public enum ChildSize
{
    /// <summary>Each keeps its own.</summary>
    Own,

    /// <summary>Each gets what it prefers, less when room is short, more when it is flexible.</summary>
    Preferred,

    /// <summary>As preferred, and all are flexible.</summary>
    Fill,
}

/// <summary>From left to right.</summary>
public sealed class RowLayout() : LineLayout(Axis.Horizontal);

/// <summary>From top to bottom.</summary>
public sealed class ColumnLayout() : LineLayout(Axis.Vertical);

public abstract class LineLayout(Axis direction) : LayoutGroup
{
    [Scene] public float Spacing { get; set => Change(ref field, value); }
    [Scene] public ChildSize ChildWidth { get; set => Change(ref field, value); }
    [Scene] public ChildSize ChildHeight { get; set => Change(ref field, value); }

    internal override bool Sizes(Axis axis) => Sizing(axis) != ChildSize.Own;

    internal override SizeWish Measure(Axis axis)
    {
        var (min, preferred, flexible) = MeasureChildren(axis);
        return new(min + PaddingAlong(axis), preferred + PaddingAlong(axis), flexible);
    }

    internal override void Apply(Axis axis)
    {
        if (axis == direction) LineUp(axis);
        else AlignAcross(axis);
    }

    void LineUp(Axis axis)
    {
        var room = Room(axis);
        var all = MeasureChildren(axis);
        // The share of the way from minimum to preferred that each child gets. With room 100, no
        // spacing and two children of minimum 20 and preferred 60, it is (100 - 40) / (120 - 40) =
        // 0.75, so each becomes 50. Equal sums would divide by zero, hence the 1. With less room
        // than the minimum it is 0, and the children overflow.
        var granted = all.Preferred > all.Min ? Math.Clamp((room - all.Min) / (all.Preferred - all.Min), 0, 1) : 1;
        var sparePerWeight = all.Flexible > 0 ? Math.Max(room - all.Preferred, 0) / all.Flexible : 0;
        var start = AlignedStart(axis, float.Lerp(all.Min, all.Preferred, granted) + sparePerWeight * all.Flexible);

        for (var i = 0; i < Owner.Children.Count; i++)
        {
            var child = Owner.Children[i];
            if (!Layout.TakesPart(child)) continue;
            var wish = WishOf(child, axis);
            var size = wish.Min + (wish.Preferred - wish.Min) * granted + sparePerWeight * wish.Flexible;
            Place(child, axis, start, size);
            start += size + Spacing;
        }
    }

    void AlignAcross(Axis axis)
    {
        for (var i = 0; i < Owner.Children.Count; i++)
        {
            var child = Owner.Children[i];
            if (!Layout.TakesPart(child)) continue;
            var wish = WishOf(child, axis);
            // The minimum wins even over the room, so a child may stick out of the group.
            var size = Math.Max(wish.Min, wish.Flexible > 0 ? Room(axis) : Math.Min(Room(axis), wish.Preferred));
            Place(child, axis, AlignedStart(axis, size), size);
        }
    }

    SizeWish MeasureChildren(Axis axis)
    {
        SizeWish all = default;
        var gap = 0f;
        for (var i = 0; i < Owner.Children.Count; i++)
        {
            if (!Layout.TakesPart(Owner.Children[i])) continue;
            var (min, preferred, flexible) = WishOf(Owner.Children[i], axis);
            all = axis == direction
                ? new(all.Min + gap + min, all.Preferred + gap + preferred, all.Flexible + flexible)
                : new(Math.Max(all.Min, min), Math.Max(all.Preferred, preferred), Math.Max(all.Flexible, flexible));
            // Set only after a child that counts, so spacing falls between children and not before
            // the first.
            gap = Spacing;
        }

        return all;
    }

    SizeWish WishOf(SceneObject child, Axis axis)
    {
        if (!Sizes(axis))
        {
            // Asks an enabled fitter directly, because the child's present size may differ from
            // what the fitter will give it.
            var size = child.Get<SizeFitter>() is { Enabled: true } fitter ? fitter.FittedSize(axis) : child.Size.Along(axis);
            return new(size, size);
        }

        if (Sizing(axis) == ChildSize.Preferred) return Layout.Measure(child, axis);

        // The present size is no wish here, or a child could never shrink again after it has filled a larger group.
        var wish = Layout.Measure(child, axis, unasked: 0);
        // A larger weight of the child's own is kept, so it still takes more of the spare room
        // than its siblings.
        return wish with { Flexible = Math.Max(wish.Flexible, 1) };
    }

    ChildSize Sizing(Axis axis) => axis == Axis.Horizontal ? ChildWidth : ChildHeight;
}
