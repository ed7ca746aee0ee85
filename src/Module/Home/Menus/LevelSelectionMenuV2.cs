namespace Pivran.Manager.Home;

/// <summary>A level menu with the icon of the level's stage.</summary>
public sealed class LevelSelectionMenuV2 : LevelSelectionMenu
{
    [Scene] Image levelSelectionMenuIcon;
    [Scene] List<IconStageMapping> iconStageMappings = [];

    public void SetIconByStageIndex(int stageIndex)
    {
        if (iconStageMappings.Find(mapping => mapping.stageIndex == stageIndex) is { } found)
            levelSelectionMenuIcon.Sprite = found.icon;
    }
}
