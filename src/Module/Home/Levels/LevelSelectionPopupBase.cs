using Pivran.Tracking;

namespace Pivran.Manager.Home;

/// <summary>A level popup without stages.</summary>
public abstract class LevelSelectionPopupBase : LevelPicker
{
    [Scene] LevelSelectionButton levelButtonTemplate;
    [Scene] TrackableButton closeButton;
    [Scene] protected AllLevelToggle? allLevelToggle;

    protected bool isAllLevelModeActive;
    protected int lastSelectedLevel, currentSelectedLevel;

    public override string ScreenKey => "tarnel_popup_level_selection";

    protected override string NameInLog => "LevelSelectionPopup";

    protected override void OnStart()
    {
        if (!ReadChoices("LevelSelectionPopupData"))
            return;

        Initialize();
        closeButton.OnClick += Close;
        allLevelToggle?.OnValueChanged += HandleAllLevelToggle;
    }

    protected virtual void Initialize()
    {
        isAllLevelModeActive = false;
        lastSelectedLevel = Choices.LastRealSelectedLevel;
        currentSelectedLevel = Choices.CurrentSelectedLevel;
    }

    protected virtual void PopulateLevelSelectionButtons(List<LevelInfo> levels) =>
        ShowLevels(levels, levelButtonTemplate, OnLevelButtonClicked);

    protected virtual void UpdateButtonVisualStates() => LevelButtons.ForEach(button =>
        button.SetSelected(isAllLevelModeActive || button.levelInfo.Level == currentSelectedLevel));

    protected virtual void OnLevelButtonClicked(LevelInfo level)
    {
        DebugPivran.Log(() => $"Level selected: {level.DisplayName}");
        allLevelToggle?.SetState(false, notify: false);
        isAllLevelModeActive = false;
        currentSelectedLevel = level.Level;
        UpdateButtonVisualStates();
        Finish(level);
    }

    protected virtual void HandleAllLevelToggle(bool isOn)
    {
        isAllLevelModeActive = isOn;
        if (isOn)
            lastSelectedLevel = currentSelectedLevel;
        else
            currentSelectedLevel = lastSelectedLevel >= 1 ? lastSelectedLevel : GetFirstAvailableLevel();
        UpdateButtonVisualStates();
        Finish(isOn ? new LevelInfo() : LevelButtons.Find(button => button.levelInfo.Level == currentSelectedLevel)?.levelInfo);
    }

    protected virtual int GetFirstAvailableLevel() => LevelButtons.FirstOrDefault()?.levelInfo.Level ?? 1;
}
