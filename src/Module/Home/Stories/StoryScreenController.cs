using Pivran.Course;
using Pivran.Data;
using Pivran.Support;
using PivranBase.Observer;

namespace Pivran.Manager.Home.Story;

/// <summary>A level menu above a paged grid of stories. It neither loads nor navigates: it asks on the bus.</summary>
public sealed class StoryScreenController : ScreenServiceController, ILevelSelectionHandler, IContentClickHandler
{
    const float LoadMoreThreshold = 0.9f;
    const int PopupOrder = 100;

    [Scene] LevelSelectionMenu levelSelectionMenu;
    [Scene] ControllerStory storyContentController;
    [Scene] MockDataLevelSelection storyLevelData;
    [Scene] ScrollToTopButton? scrollToTopButton;

    IPopupService? popupService;
    StoryLevel currentSelectedStoryLevel = StoryLevel.All;
    StoryLevel lastRealSelectedLevel = StoryLevel.A;

    public override string ScreenKey => "tarnel_screen_home_story";

    public void SetStories(List<DataStory>? stories)
    {
        storyContentController.ClearData();
        if (stories is { Count: > 0 })
            storyContentController.AddData(stories);
        else
            DebugPivran.Log(() => "[StoryScreenController] Story list is empty.");
    }

    /// <summary>Appends those that are not shown yet.</summary>
    public void AddStories(List<DataStory> stories)
    {
        var shown = GetAllStories().Select(story => story.Id).ToHashSet();
        if (stories.FindAll(story => !shown.Contains(story.Id)) is { Count: > 0 } unseen)
            storyContentController.AddData(unseen);
    }

    public void ShowPlaceholders(int count) =>
        storyContentController.AddData(Enumerable.Range(0, count).Select(_ => new DataStory { IsPlaceholder = true }));

    public void HidePlaceholders(int count) => storyContentController.RemovePlaceholders(count);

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

    public void OnContentItemClicked(DataContentItem item)
    {
        if (item is DataStory)
            ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.StoryClick, item));
        else
            DebugPivran.LogWarning(() => "Item is not a DataStory");
    }

    protected override void OnWake() => popupService = SupportSystem.Find<IPopupService>(SupportSystem.ServiceIDs.PopupService);

    protected override void OnStart()
    {
        Initialize();
        scrollToTopButton?.SetScroller(storyContentController.GetScroller());
    }

    protected override void OnDestroy()
    {
        storyContentController.GetScroller().Scrolled -= OnScrolled;
        levelSelectionMenu.OnClicked -= OpenLevelSelectionPopup;
    }

    static void OnScrolled(RecycledList list)
    {
        if (list.NormalizedPosition >= LoadMoreThreshold)
            ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.LoadMoreDataHome, TypeHome.StoryHome));
    }

    void Initialize()
    {
        levelSelectionMenu.OnClicked += OpenLevelSelectionPopup;
        storyContentController.SetClickHandler(this);
        storyContentController.GetScroller().Scrolled += OnScrolled;
        UpdateLevelSelectionMenuText();
    }

    public readonly record struct StoryLevelSelectedEvent(StoryLevel NewLevel);
}
