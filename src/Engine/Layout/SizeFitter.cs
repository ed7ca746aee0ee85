namespace Pivran.Engine;

public enum FitTo { Nothing, Minimum, Preferred }

/// <summary>Gives its object the size of its content: a text, or the children of a group.</summary>
public class SizeFitter : LayoutRule
{
    [Scene] public FitTo Width { get; set => Change(ref field, value); }
    [Scene] public FitTo Height { get; set => Change(ref field, value); }

    internal float FittedSize(Axis axis) => Limit(axis, (axis == Axis.Horizontal ? Width : Height) switch
    {
        FitTo.Minimum => Layout.Measure(Owner, axis).Min,
        FitTo.Preferred => Layout.Measure(Owner, axis).Preferred,
        _ => Owner.Size.Along(axis),
    });

    /// <summary>Has the last word on the size.</summary>
    protected virtual float Limit(Axis axis, float size) => size;

    internal override void Apply(Axis axis) => Owner.SetSize(axis, FittedSize(axis));
}
