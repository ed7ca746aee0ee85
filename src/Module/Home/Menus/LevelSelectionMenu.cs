using Pivran.Localization.SmartString;
using Pivran.Tracking;

namespace Pivran.Manager.Home;

/// <summary>Shows the chosen level; its screen opens the picker.</summary>
[Requires(typeof(TrackableButton))]
public class LevelSelectionMenu : Component
{
    [Scene] protected Text levelSelectionMenuText;
    [Scene] LocalizedSmartString localizedSmartString;

    TrackableButton button;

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

    void HandleClick() => OnClicked?.Invoke();
}
