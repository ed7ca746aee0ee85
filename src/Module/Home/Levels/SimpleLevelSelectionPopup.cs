namespace Pivran.Manager.Home;

/// <summary>Offers the levels of the first stage.</summary>
public sealed class SimpleLevelSelectionPopup : LevelSelectionPopupBase
{
    protected override void Initialize()
    {
        base.Initialize();
        var levels = Choices.Stages[0].Levels;
        if (levels.Exists(level => level.Level == AllLevels))
        {
            // That number is a level of its own here, so nothing stands for all of them.
            allLevelToggle?.Owner.SetActive(false);
            allLevelToggle = null;
        }

        PopulateLevelSelectionButtons(levels);
        isAllLevelModeActive = allLevelToggle is not null && currentSelectedLevel == AllLevels;
        allLevelToggle?.SetState(isAllLevelModeActive, notify: false);
        UpdateButtonVisualStates();
    }
}
