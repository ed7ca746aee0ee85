namespace Pivran.Engine;

/// <summary>Overrules what an object asks of the layout. A negative value leaves that wish alone.</summary>
public sealed class LayoutElement : Component
{
    /// <summary>The group above neither places the object nor keeps room for it.</summary>
    [Scene] public bool Ignore { get; set => Change(ref field, value); }

    [Scene] public float MinWidth { get; set => Change(ref field, value); } = -1;
    [Scene] public float MinHeight { get; set => Change(ref field, value); } = -1;
    [Scene] public float PreferredWidth { get; set => Change(ref field, value); } = -1;
    [Scene] public float PreferredHeight { get; set => Change(ref field, value); } = -1;
    [Scene] public float FlexibleWidth { get; set => Change(ref field, value); } = -1;
    [Scene] public float FlexibleHeight { get; set => Change(ref field, value); } = -1;

    internal SizeWish Override(SizeWish? content, Axis axis, float unasked)
    {
        var (min, preferred, flexible) = axis == Axis.Horizontal
            ? (MinWidth, PreferredWidth, FlexibleWidth)
            : (MinHeight, PreferredHeight, FlexibleHeight);
        var wish = content ?? (min < 0 && preferred < 0 && flexible < 0 ? new(unasked, unasked) : default(SizeWish));

        if (preferred < 0) preferred = wish.Preferred;
        if (min < 0) min = Math.Min(wish.Min, preferred);
        return new(min, Math.Max(min, preferred), flexible < 0 ? wish.Flexible : flexible);
    }

    internal override void AfterSwitch() => MarkDirty();

    void Change<T>(ref T stored, T value) where T : IEquatable<T>
    {
        if (stored.Equals(value)) return;
        stored = value;
        MarkDirty();
    }

    void MarkDirty()
    {
        Layout.MarkDirty(Owner);
        Owner?.Parent?.Get<LayoutGroup>()?.MarkDirty();
    }
}
