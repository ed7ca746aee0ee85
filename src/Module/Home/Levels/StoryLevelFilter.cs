using Pivran.Game.SyncSystem.Helpers;
using Pivran.Manager.Home.Story;
using Pivran.Support;

namespace Pivran.Manager.Home;

/// <summary>The level menu of the story feed and of the story lists.</summary>
static class StoryLevelFilter
{
    /// <summary>With no level chosen the menu names none, and shows the stage that the child has reached.</summary>
    public static void ShowLevel(this LevelSelectionMenuV2 menu, MockDataLevelSelection catalogue, StoryLevel level)
    {
        var isChosen = level != StoryLevel.All;
        if (isChosen)
            menu.RemoveLocalizedKey();
        menu.SetText(isChosen ? LearningModuleLevelHelper.GetDisplayNameForLevel(catalogue, (int)level) : "");
        menu.SetIconByStageIndex((isChosen ? level : (StoryLevel)SyncStoryHelper.Instance.GetCurrentLevel()).GetStageIndex());
    }

    public static void OpenPicker(MockDataLevelSelection catalogue, StoryLevel level, ILevelSelectionHandler handler)
    {
        var levels = LearningModuleLevelHelper.GetPopupDataForModule(catalogue, LearningModuleType.Story, (int)level);
        levels.LastRealSelectedLevel = (int)level;
        PopupHelper.Instance.ShowPopup<StoryLevelSelectionPopupV2>(
            new() { ["LevelSelectionData"] = levels, ["Handler"] = handler });
    }
}
