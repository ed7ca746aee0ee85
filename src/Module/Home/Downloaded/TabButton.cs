using Pivran.Tracking;

namespace Pivran.Manager.Home.Downloaded;

public sealed class TabButton : Component
{
    [Scene] SceneObject? selectedStateObject, unselectedStateObject;
    [Scene] TrackableButton? button;

    int tabIndex;
    Action<int>? onTabClickedCallback;

    public void Initialize(int index, Action<int> onClicked)
    {
        tabIndex = index;
        onTabClickedCallback = onClicked;
    }

    public void SetSelected(bool isSelected)
    {
        selectedStateObject?.SetActive(isSelected);
        unselectedStateObject?.SetActive(!isSelected);
    }

    protected override void OnWake()
    {
        button?.OnClick += OnButtonClicked;
        SetSelected(false);
    }

    protected override void OnDestroy() => button?.OnClick -= OnButtonClicked;

    void OnButtonClicked() => onTabClickedCallback?.Invoke(tabIndex);
}
