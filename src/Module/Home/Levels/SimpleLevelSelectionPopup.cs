namespace Pivran.Manager.Home;

/// <summary>Offers the levels of the first stage.</summary>
public sealed class SimpleLevelSelectionPopup : LevelSelectionPopupBase
{
    protected override void Initialize()
    {
        base.Initialize();
        PopulateLevelSelectionButtons(Choices.Stages[0].Levels);
        isAllLevelModeActive = allLevelToggle is not null && currentSelectedLevel == AllLevels;
        allLevelToggle?.SetState(isAllLevelModeActive, notify: false);
        UpdateButtonVisualStates();
    }
}
