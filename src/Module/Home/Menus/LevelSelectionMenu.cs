using Pivran.Localization.SmartString;
using Pivran.Tracking;

namespace Pivran.Manager.Home;

/// <summary>Shows the chosen level; its screen opens the picker.</summary>
[Requires(typeof(TrackableButton))]
public class LevelSelectionMenu : Component
{
    /// <summary>Until the picker covers the menu, a second tap would queue a second picker behind it.</summary>
    const double DoubleTapSeconds = 0.4;

    [Scene] protected Text levelSelectionMenuText;
    [Scene] protected LocalizedSmartString localizedSmartString;

    TrackableButton button;
    double deafUntil;

    public event Action? OnClicked;

    public void SetLocalizedKey(string key) => localizedSmartString.SetLocalizedKey(key);

    public void RemoveLocalizedKey() => localizedSmartString.RemoveLocalizedKey();

    public void SetText(string text) => levelSelectionMenuText.Value = text;

    protected override void OnWake()
    {
        button = Owner.Require<TrackableButton>();
        button.OnClick += HandleClick;
        localizedSmartString.AddEventStringChanged();
    }

    protected override void OnDestroy()
    {
        button.OnClick -= HandleClick;
        localizedSmartString.RemoveEventStringChanged();
    }

    void HandleClick()
    {
        if (Clock.UnscaledTime < deafUntil)
            return;

        deafUntil = Clock.UnscaledTime + DoubleTapSeconds;
        OnClicked?.Invoke();
    }
}
