namespace Pivran.Manager.Home;

/// <summary>The tab of one stage: primary while its levels show, secondary while it holds the chosen level.</summary>
public abstract class StageTab : Component
{
    [Scene] LocalizedText stageNameText;
    [Scene] LocalizedText stageNameTextSecondary;
    [Scene] LocalizedText stageNameTextUnselected;
    [Scene] SceneObject primarySelectedLook;
    [Scene] SceneObject secondarySelectedLook;
    [Scene] SceneObject unselectedLook;

    int stageIndex;
    Action<int>? onTabClickedCallback;

    public virtual void Initialize(string name, int index, Action<int>? onClicked)
    {
        stageNameText.Localize = stageNameTextSecondary.Localize = stageNameTextUnselected.Localize = name;
        stageIndex = index;
        onTabClickedCallback = onClicked;
    }

    public void SetSelected(bool isPrimarySelected, bool isSecondarySelected) =>
        Show(isPrimarySelected, isSecondarySelected, !isPrimarySelected && !isSecondarySelected);

    protected override void OnWake() => Show(false, false, false);

    protected void Choose() => onTabClickedCallback?.Invoke(stageIndex);

    void Show(bool primary, bool secondary, bool unselected)
    {
        primarySelectedLook.SetActive(primary);
        secondarySelectedLook.SetActive(secondary);
        unselectedLook.SetActive(unselected);
    }
}
