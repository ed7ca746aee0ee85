namespace Pivran.Engine;

/// <summary>Runs layout groups and fitters: at the end of a frame in which something changed for them, or on request.</summary>
public static class Layout
{
    /// <summary>Components that keep resizing each other must not hang the frame; the rest waits for the next one.</summary>
    const int MostPassesAtOnce = 10_000;

    static readonly List<LayoutRule> due = [];

    static Layout() => Runtime.OnReset(due.Clear);

    /// <summary>Says that the object's content now wants another size.</summary>
    public static void MarkDirty(SceneObject? changed)
    {
        if (changed is null) return;
        changed.Get<SizeFitter>()?.MarkDirty();
        GroupAbove(changed)?.MarkDirty();
    }

    /// <summary>Lays out the object and everything below it now, hidden or not. Sizes can be read afterwards.</summary>
    public static void Rebuild(SceneObject top)
    {
        Pass(top);
        RebuildBelow(top);
    }

    /// <summary>
    /// The size that the object's content and its <see cref="LayoutElement"/> ask for; else the size that it has.
    /// </summary>
    public static SizeWish Measure(SceneObject target, Axis axis) => Measure(target, axis, target.Size.Along(axis));

    internal static SizeWish Measure(SceneObject target, Axis axis, float unasked)
    {
        var content = MeasureContent(target, axis);
        return target.Get<LayoutElement>() is { Enabled: true } element
            ? element.Override(content, axis, unasked)
            : content ?? new(unasked, unasked);
    }

    /// <summary>Hidden and condemned children take no room.</summary>
    internal static bool TakesPart(SceneObject child) =>
        child.ActiveSelf && !child.IsCondemned && child.Get<LayoutElement>() is not { Enabled: true, Ignore: true };

    internal static void Enqueue(LayoutRule rule) => due.Add(rule);

    /// <summary>Runs the passes that are due; with <paramref name="around"/> only those above and below that object.</summary>
    internal static void RunDue(SceneObject? around = null)
    {
        for (var i = 0; i < due.Count && i < MostPassesAtOnce; i++)
            if (around is null || due[i].Owner.IsWithin(around) || around.IsWithin(due[i].Owner)) Log.Guard(RunIfDue, due[i]);
        due.RemoveAll(static rule => !rule.IsDirty);
    }

    internal static void RunIfDue(LayoutRule rule)
    {
        try
        {
            if (rule is { IsDirty: true, IsDestroyed: false }) Pass(Outermost(rule.Owner));
        }
        finally
        {
            // Also after a failure, or it would come again in every frame.
            rule.IsDirty = false;
        }
    }

    /// <summary>Lays out a tree that has just been put in its place, together with the groups that it has joined.</summary>
    internal static void Welcome(SceneObject root)
    {
        Rebuild(root);
        RunDue(root);
    }

    static SizeWish? MeasureContent(SceneObject target, Axis axis)
    {
        if (Group(target) is { } group) return group.Measure(axis);
        return target.Get<IMeasurable>() is { } content and Component { Enabled: true } ? content.Measure(axis) : null;
    }

    static LayoutGroup? Group(SceneObject? target) => target?.Get<LayoutGroup>() is { Enabled: true } group ? group : null;

    static LayoutGroup? GroupAbove(SceneObject child) => Group(child.Parent) is { } group && TakesPart(child) ? group : null;

    static SceneObject Outermost(SceneObject inner) => GroupAbove(inner) is { } group ? Outermost(group.Owner) : inner;

    static void RebuildBelow(SceneObject parent)
    {
        for (var i = 0; i < parent.Children.Count; i++)
        {
            var child = parent.Children[i];
            if (GroupAbove(child) is null) Pass(child);
            RebuildBelow(child);
        }
    }

    /// <summary>Widths come first, since the height of a text follows from its width.</summary>
    static void Pass(SceneObject top)
    {
        Apply(top, Axis.Horizontal);
        Apply(top, Axis.Vertical);
    }

    static void Apply(SceneObject target, Axis axis)
    {
        var fitter = target.Get<SizeFitter>();
        if (fitter is { Enabled: true } && GroupAbove(target)?.Sizes(axis) != true) fitter.Apply(axis);

        if (Group(target) is { } group)
        {
            group.Apply(axis);
            for (var i = 0; i < target.Children.Count; i++)
                if (TakesPart(target.Children[i])) Apply(target.Children[i], axis);
            if (axis == Axis.Vertical) group.IsDirty = false;
        }

        if (axis == Axis.Vertical) fitter?.IsDirty = false;
    }
}
