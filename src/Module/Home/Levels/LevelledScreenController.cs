using Pivran.Course;
using Pivran.Support;

namespace Pivran.Manager.Home;

/// <summary>A home with a level menu above its grid. Whoever loads the content hears of the choice on the bus.</summary>
public abstract class LevelledScreenController<T>(TypeHome home, TypeButton itemButton, int firstLevel)
    : GridScreenController<T>(home, itemButton), ILevelSelectionHandler where T : DataContentItem, new()
{
    protected const int AllLevels = 0;

    const int PopupOrder = 100;

    [Scene] LevelSelectionMenu levelSelectionMenu;

    IPopupService? popupService;
    int currentLevel = AllLevels;
    int lastRealSelectedLevel = firstLevel;

    protected abstract MockDataLevelSelection Levels { get; }

    public void OnLevelSelected(LevelInfo level)
    {
        currentLevel = level.Level;
        if (currentLevel != AllLevels) lastRealSelectedLevel = currentLevel;
        RaiseLevelSelected(currentLevel);
        UpdateLevelSelectionMenuText();
    }

    protected abstract void OpenLevelSelectionPopup();

    protected abstract void RaiseLevelSelected(int level);

    protected virtual void ShowLevel(LevelSelectionMenu menu, int level, string name) => menu.SetLocalizedKey(name);

    /// <param name="dataKey">Under which that popup looks for the levels.</param>
    protected void OpenLevelSelectionPopup<TPopup>(LearningModuleType module, string dataKey) where TPopup : PopupBase
    {
        var levels = LearningModuleLevelHelper.GetPopupDataForModule(Levels, module, currentLevel);
        levels.LastRealSelectedLevel = lastRealSelectedLevel;
        popupService?.PushPopup(new PopupData
        {
            popupType = typeof(TPopup),
            data = new() { [dataKey] = levels, ["Handler"] = this },
            order = PopupOrder,
        });
    }

    protected override void OnWake() => popupService = SupportSystem.Find<IPopupService>(SupportSystem.ServiceIDs.PopupService);

    protected override void OnDestroy()
    {
        base.OnDestroy();
        levelSelectionMenu.OnClicked -= OpenLevelSelectionPopup;
    }

    protected override void Initialize()
    {
        base.Initialize();
        levelSelectionMenu.OnClicked += OpenLevelSelectionPopup;
        UpdateLevelSelectionMenuText();
    }

    void UpdateLevelSelectionMenuText() =>
        ShowLevel(levelSelectionMenu, currentLevel, LearningModuleLevelHelper.GetDisplayNameForLevel(Levels, currentLevel));
}
