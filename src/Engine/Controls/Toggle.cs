namespace Pivran.Engine;

/// <summary>On or off; a click flips it.</summary>
public sealed class Toggle : Control, IClickHandler
{
    [Scene] SceneObject? whenOn;
    [Scene] SceneObject? whenOff;

    /// <summary>Raised for changes by code too.</summary>
    public event Action<bool>? ValueChanged;

    [Scene]
    public bool IsOn
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Show();
            ValueChanged.Raise(value);
        }
    }

    public void OnClick(PointerEvent pointer)
    {
        if (IsUsable) IsOn = !IsOn;
    }

    protected override void OnEnable() => Show();

    void Show()
    {
        whenOn?.SetActive(IsOn);
        whenOff?.SetActive(!IsOn);
    }
}
