namespace Pivran.Engine;

/// <summary>A number between two ends, set by pressing or dragging from left to right.</summary>
public sealed class Slider : Control, IDragHandler
{
    /// <summary>Its right anchor follows the value.</summary>
    [Scene] SceneObject? fill;

    /// <summary>Travels over the width of its parent.</summary>
    [Scene] SceneObject? handle;

    // Kept unclamped, so that a scene file may name the value before the ends.
    [Scene] float value;

    /// <summary>Raised for changes by code too.</summary>
    public event Action<float>? ValueChanged;

    [Scene] public float Min { get; set { field = value; Show(); } }
    [Scene] public float Max { get; set { field = value; Show(); } } = 1;

    public bool DragsAtOnce => true;

    public float Value
    {
        get => Limit(value);
        set
        {
            var before = Value;
            this.value = Limit(value);
            Show();
            if (Value != before) ValueChanged.Raise(Value);
        }
    }

    public override void OnPress(PointerEvent pointer) => OnDrag(pointer);

    public void OnDrag(PointerEvent pointer)
    {
        var track = handle?.Parent ?? fill?.Parent ?? Owner;
        if (IsUsable && track.Width > 0 && pointer.TryLocalPoint(track, out var point))
            Value = float.Lerp(Min, Max, (point.X - track.Rect.Left) / track.Width);
    }

    protected override void OnEnable() => Show();

    float Limit(float wanted) => float.IsNaN(wanted) ? Min : Math.Clamp(wanted, Min, Math.Max(Min, Max));

    void Show()
    {
        var share = Max > Min ? (Value - Min) / (Max - Min) : 0;
        fill?.AnchorMax = fill.AnchorMax with { X = share };
        if (handle is null) return;
        (handle.AnchorMin, handle.AnchorMax) = (handle.AnchorMin with { X = share }, handle.AnchorMax with { X = share });
    }
}
