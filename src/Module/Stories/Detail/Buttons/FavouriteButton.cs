using Pivran.Tracking;

namespace Pivran.Manager.Story.Shared;

/// <summary>The heart. It stores nothing: its screen hears of every change.</summary>
public sealed class FavouriteButton : Component
{
    [Scene] TrackableButton button;
    [Scene] SceneObject onStateVisual, offStateVisual;

    public event Action<bool>? OnValueChanged;

    public bool IsOn { get; private set; }

    public void SetState(bool isOn, bool notify)
    {
        if (isOn == IsOn)
            return;

        IsOn = isOn;
        UpdateVisuals();
        if (notify)
            OnValueChanged?.Invoke(isOn);
    }

    protected override void OnWake()
    {
        UpdateVisuals();
        button.OnClick += () => SetState(!IsOn, notify: true);
    }

    void UpdateVisuals()
    {
        onStateVisual.SetActive(IsOn);
        offStateVisual.SetActive(!IsOn);
    }
}
