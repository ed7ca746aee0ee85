namespace Pivran.Engine;

/// <summary>A group or a fitter. Switched off, it leaves everything where its last pass put it.</summary>
public abstract class LayoutRule : Component
{
    internal bool IsDirty { get; set; }

    internal abstract void Apply(Axis axis);

    internal void MarkDirty()
    {
        if (IsDirty || !Enabled || Owner is null || Owner.IsTemplate) return;
        IsDirty = true;
        Layout.Enqueue(this);
        Layout.MarkDirty(Owner);
    }

    /// <summary>Stores a setting and asks for a pass if it is new.</summary>
    protected void Change<T>(ref T stored, T value)
    {
        if (EqualityComparer<T>.Default.Equals(stored, value)) return;
        stored = value;
        MarkDirty();
    }

    // Games switch a layout on and off within one frame: this is the last chance for the pass that they count on.
    internal override void BeforeSwitch() => Layout.RunIfDue(this);

    internal override void AfterSwitch() => MarkDirty();

    internal override void OnAttached() => MarkDirty();

    protected internal override void OnRectChanged() => MarkDirty();
}
