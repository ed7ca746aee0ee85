using Pivran.Tracking;

namespace Pivran.Manager.Story.Shared;

/// <summary>A switch made of two pictures, of which one shows. It starts off.</summary>
public sealed class ToggleButton : Component
{
    [Scene] TrackableButton trackableButton;
    [Scene] Image? onStateVisual, offStateVisual;

    public event Action<bool>? OnValueChanged;

    public bool IsOn { get; private set; }

    protected override void OnWake() => UpdateVisuals();

    protected override void OnStart() => trackableButton.OnClick += Toggle;

    protected override void OnDestroy() => trackableButton.OnClick -= Toggle;

    void Toggle()
    {
        IsOn = !IsOn;
        UpdateVisuals();
        OnValueChanged?.Invoke(IsOn);
    }

    void UpdateVisuals()
    {
        onStateVisual?.Alpha = IsOn ? 1 : 0;
        offStateVisual?.Alpha = IsOn ? 0 : 1;
    }
}
