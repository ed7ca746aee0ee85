using Pivran.Tracking;

namespace Pivran.Manager.Home;

public sealed class AllLevelToggle : Component
{
    [Scene] TrackableButton button;
    [Scene] Image backgroundImage;
    [Scene] SceneObject handleRectTransform;
    [Scene] float offStateX = -19;
    [Scene] float onStateX = 19;
    [Scene] Color onColor;
    [Scene] Color offColor;

    public event Action<bool>? OnValueChanged;

    [Scene] public bool isOn { get; private set; }

    public void SetState(bool value, bool notify)
    {
        if (value == isOn)
            return;

        isOn = value;
        UpdateVisuals();
        if (notify)
            OnValueChanged?.Invoke(value);
    }

    protected override void OnWake()
    {
        button.OnClick += Flip;
        UpdateVisuals();
    }

    protected override void OnDestroy() => button.OnClick -= Flip;

    void Flip() => SetState(!isOn, notify: true);

    void UpdateVisuals()
    {
        handleRectTransform.AnchoredPosition = new(isOn ? onStateX : offStateX, 0);
        backgroundImage.Color = isOn ? onColor : offColor;
    }
}
