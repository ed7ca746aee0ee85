namespace Pivran.Manager.Home;

public sealed class LearningModuleSelectionButton : Component
{
    [Scene] LearningModuleType moduleType;
    [Scene] Color defaultNameColor = Color.Black;
    [Scene] Color selectedNameColor = Color.White;
    [Scene] SceneObject? highlight;
    [Scene] Text? nameText;
    [Scene] Button button;

    public Button ButtonComponent => button;

    public LearningModuleType GetModuleType => moduleType;

    public void SetSelected(bool isSelected)
    {
        highlight?.SetActive(isSelected);
        nameText?.Color = isSelected ? selectedNameColor : defaultNameColor;
    }

    protected override void OnWake() => SetSelected(false);
}
