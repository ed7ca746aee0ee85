namespace Pivran.Manager.Home;

public interface ILevelSelectionHandler
{
    void OnLevelSelected(LevelInfo level);
}
