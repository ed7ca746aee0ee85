using Pivran.Model.EventTracking;
using Pivran.Tracking;

namespace Pivran.Manager.Home;

/// <summary>The level popup of the first home layout.</summary>
public sealed class StoryLevelSelectionPopup : StagedLevelPicker;

/// <summary>The same with icons on its tabs.</summary>
public sealed class StoryLevelSelectionPopupV2 : StagedLevelPicker;

/// <summary>A level popup with a tab for each stage. Looking at another stage chooses nothing.</summary>
public abstract class StagedLevelPicker : LevelPicker
{
    [Scene] StoryLevelDetailPopup storyLevelDetailPopup;
    [Scene] LocalizedText titleText;
    [Scene] LocalizedText descriptionText;
    [Scene] SceneObject stageTabsContainer;
    [Scene] RowLayout stageTabsLayoutGroup;
    [Scene] AllLevelToggle allLevelToggle;
    [Scene] Button infoButton;
    [Scene] Button closeButton;
    [Scene] StageTab stageTabButtonTemplate;
    [Scene] LevelSelectionButton levelSelectionButtonTemplate;

    readonly List<StageTab> instantiatedStageTabs = [];
    int currentVisibleStageIndex, stagedSelectedLevel;

    protected override string NameInLog => "StoryLevelSelectionPopup";

    LevelStageInfo VisibleStage => Choices.Stages[currentVisibleStageIndex];

    protected override void OnStart()
    {
        if (ReadChoices("LevelSelectionData"))
            Initialize();
    }

    void Initialize()
    {
        titleText.Localize = Choices.Title;
        allLevelToggle.OnValueChanged += HandleAllLevelToggle;
        closeButton.Clicked += Close;
        infoButton.Clicked += ShowMoreInfo;

        stagedSelectedLevel = Choices.CurrentSelectedLevel;
        allLevelToggle.SetState(stagedSelectedLevel == AllLevels, notify: false);
        currentVisibleStageIndex = stagedSelectedLevel == AllLevels ? 0 : Math.Max(FindStageIndexOfLevel(stagedSelectedLevel), 0);
        SetupStageTabs();
        DisplayLevelsForCurrentStage();
    }

    int FindStageIndexOfLevel(int level) => Choices.Stages.FindIndex(stage => stage.Levels.Exists(info => info.Level == level));

    LevelInfo? FindLevelInfo(int level) =>
        Choices.Stages.SelectMany(stage => stage.Levels).FirstOrDefault(info => info.Level == level);

    int GetFirstLevelOfCurrentStage() => VisibleStage.Levels.FirstOrDefault()?.Level ?? 1;

    void SetupStageTabs()
    {
        foreach (var (index, stage) in Choices.Stages.Index())
        {
            var tab = stageTabButtonTemplate.Copy(stageTabsContainer);
            tab.Owner.Name = $"Stage {index}";
            tab.Initialize(stage.StageName, index, OnStageTabClicked);
            instantiatedStageTabs.Add(tab);
        }

        UpdateAllTabVisuals();
        StartRoutine(DisableLayoutGroupAfterFrame(stageTabsLayoutGroup));
    }

    void DisplayLevelsForCurrentStage()
    {
        descriptionText.Localize = VisibleStage.StageDescription;
        ShowLevels(VisibleStage.Levels, levelSelectionButtonTemplate, OnLevelButtonClicked);
        UpdateLevelButtonVisualStates();
    }

    void UpdateLevelButtonVisualStates() => LevelButtons.ForEach(button =>
        button.SetSelected(stagedSelectedLevel == AllLevels || button.levelInfo.Level == stagedSelectedLevel));

    void UpdateAllTabVisuals()
    {
        var chosenStage = FindStageIndexOfLevel(stagedSelectedLevel);
        foreach (var (index, tab) in instantiatedStageTabs.Index())
            tab.SetSelected(index == currentVisibleStageIndex, index != currentVisibleStageIndex && index == chosenStage);
    }

    void OnStageTabClicked(int index)
    {
        if (index == currentVisibleStageIndex)
            return;

        currentVisibleStageIndex = index;
        UpdateAllTabVisuals();
        DisplayLevelsForCurrentStage();
    }

    void OnLevelButtonClicked(LevelInfo level)
    {
        allLevelToggle.SetState(false, notify: false);
        Choose(level.Level, level);
    }

    void HandleAllLevelToggle(bool isOn)
    {
        if (isOn)
        {
            Choose(AllLevels, new LevelInfo());
            return;
        }

        var level = Choices.LastRealSelectedLevel >= 1 ? Choices.LastRealSelectedLevel : GetFirstLevelOfCurrentStage();
        if (FindStageIndexOfLevel(level) is >= 0 and var stage)
            OnStageTabClicked(stage);
        Choose(level, FindLevelInfo(level));
    }

    void Choose(int level, LevelInfo? report)
    {
        stagedSelectedLevel = level;
        UpdateLevelButtonVisualStates();
        UpdateAllTabVisuals();
        Finish(report);
    }

    void ShowMoreInfo()
    {
        EventTrackingHelper.Instance.PushEventViewInfoLevel(nameof(LessonType.Stories));
        storyLevelDetailPopup.Copy(Owner);
    }
}
