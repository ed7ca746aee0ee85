namespace Pivran.Manager.Home;

[Scene]
public sealed class LevelInfo
{
    /// <summary>A key of the string table, or else the name itself.</summary>
    public string? DisplayName { get; set; }

    /// <summary>The level's id; 0 stands for all levels.</summary>
    public int Level { get; set; }
    public bool IsCurrentlySelected { get; set; }
    public LearningModuleType ModuleType { get; set; }
}

[Scene]
public sealed class LevelStageInfo
{
    public string StageName { get; set; } = "";
    public string StageDescription { get; set; } = "";
    public List<LevelInfo> Levels { get; set; } = [];
}

/// <summary>The levels of one learning module, as a configuration file lists them.</summary>
[Scene]
public sealed class MockDataLevelSelection
{
    public string Title { get; set; } = "";
    public LearningModuleType ModuleType { get; set; }
    public List<LevelStageInfo> Stages { get; set; } = [];
}

public sealed record LevelSelectionPopupData(
    string Title, LearningModuleType ModuleType, List<LevelStageInfo> Stages, int CurrentSelectedLevel)
{
    /// <summary>The level to return to when "all levels" is switched off; below 1 when there is none.</summary>
    public int LastRealSelectedLevel { get; set; }
}

[Scene]
public sealed class IconStageMapping
{
    public int stageIndex;
    public Sprite? icon, iconSecondary, iconUnselected;
}
