using Pivran.Course;
using Pivran.Data;
using Pivran.Support;
using PivranBase.Observer;

namespace Pivran.Manager.Home.Story;

/// <summary>A level menu above a paged grid of stories.</summary>
public sealed class StoryScreenController()
    : GridScreenController<DataStory>(TypeHome.StoryHome, TypeButton.StoryClick), ILevelSelectionHandler
{
    const int PopupOrder = 100;

    [Scene] LevelSelectionMenu levelSelectionMenu;
    [Scene] ControllerStory storyContentController;
    [Scene] MockDataLevelSelection storyLevelData;

    IPopupService? popupService;
    StoryLevel currentSelectedStoryLevel = StoryLevel.All;
    StoryLevel lastRealSelectedLevel = StoryLevel.A;

    public override string ScreenKey => "tarnel_screen_home_story";

    public override ContentGrid<DataStory> Grid => storyContentController;

    public void SetStories(List<DataStory>? stories) => SetItems(stories, "Story");

    public void AddStories(List<DataStory> stories) => AddUnseen(stories);

    public List<DataStory> GetAllStories() => storyContentController.GetAllStories();

    public List<DataStory> RemoveStoriesByIds(IEnumerable<string> ids) => storyContentController.RemoveStoriesByIds(ids);

    public void RefreshDisplayedStories(CourseDataManager courseDataManager) =>
        storyContentController.RefreshStories(courseDataManager.StoryRepository.GetById);

    public void UpdateLevelSelectionMenuText()
    {
        var name = LearningModuleLevelHelper.GetDisplayNameForLevel(storyLevelData, (int)currentSelectedStoryLevel);
        if (currentSelectedStoryLevel == StoryLevel.All)
        {
            levelSelectionMenu.SetLocalizedKey(name);
            return;
        }

        levelSelectionMenu.RemoveLocalizedKey();
        levelSelectionMenu.SetText(name);
    }

    public void OpenLevelSelectionPopup()
    {
        var levels = LearningModuleLevelHelper.GetPopupDataForModule(
            storyLevelData, LearningModuleType.Story, (int)currentSelectedStoryLevel);
        levels.LastRealSelectedLevel = (int)lastRealSelectedLevel;
        popupService?.PushPopup(new PopupData
        {
            popupType = typeof(StoryLevelSelectionPopup),
            data = new() { ["LevelSelectionData"] = levels, ["Handler"] = this },
            order = PopupOrder,
        });
    }

    public void OnLevelSelected(LevelInfo level)
    {
        currentSelectedStoryLevel = (StoryLevel)level.Level;
        if (currentSelectedStoryLevel != StoryLevel.All)
            lastRealSelectedLevel = currentSelectedStoryLevel;
        ObserverManager.TriggerEvent(new StoryLevelSelectedEvent(currentSelectedStoryLevel));
        UpdateLevelSelectionMenuText();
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

    public readonly record struct StoryLevelSelectedEvent(StoryLevel NewLevel);
}
