namespace Pivran.Manager.Home;

public static class LearningModuleLevelHelper
{
    const string AllLevelsKey = "tarnel.homeQZ.alllevel";

    public static string GetDisplayNameForLevel(MockDataLevelSelection catalogue, int level) =>
        catalogue.Stages.SelectMany(stage => stage.Levels).FirstOrDefault(info => info.Level == level)?.DisplayName
        ?? AllLevelsKey;

    public static LevelSelectionPopupData GetPopupDataForModule(
        MockDataLevelSelection catalogue, LearningModuleType moduleType, int currentLevel) =>
        new(catalogue.Title, moduleType, catalogue.Stages, currentLevel);
}
