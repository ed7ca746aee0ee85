using Pivran.Course;
using Pivran.Data;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Manager.Home.Search;
using Pivran.Manager.Home.Story;
using Pivran.User;
using PivranBase.Observer;

namespace Pivran.Manager.Home;

/// <summary>A see-all list of stories, with a level menu.</summary>
public abstract class StoryListScreenController : BaseContentListScreenController<DataStory>, ILevelSelectionHandler
{
    static readonly TaggedLog log = new("[StoryListScreenController]");

    [Scene] ControllerStory controllerStory;
    [Scene] LevelSelectionMenuV2? levelSelectionMenu;
    [Scene] MockDataLevelSelection storyLevelData;

    StoryLevel currentSelectedStoryLevel = StoryLevel.All;

    public override string ScreenKey => "tarnel_screen_story_list";

    public override ContentGrid<DataStory> Grid => controllerStory;

    protected StoryRepository Stories => courseDataManager.StoryRepository;

    protected bool HasChosenLevel => currentSelectedStoryLevel != StoryLevel.All;

    /// <summary>The chosen level, or else the child's own.</summary>
    protected int LevelId =>
        HasChosenLevel ? (int)currentSelectedStoryLevel : SyncStoryHelper.Instance.GetCurrentLevel();

    public override void Initialize(CourseDataManager dataManager)
    {
        base.Initialize(dataManager);
        levelSelectionMenu?.OnClicked += OpenLevelSelectionPopup;
        UpdateLevelSelectionMenuText();
    }

    public void OnLevelSelected(LevelInfo level)
    {
        currentSelectedStoryLevel = (StoryLevel)level.Level;
        UpdateLevelSelectionMenuText();
        ReloadData();
    }

    public override void OnContentItemClicked(DataContentItem item)
    {
        if (item is not DataStory)
            return;

        log.Info($"OnContentItemClicked: {item.Id}");
        ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.StoryClick, item));
    }

    protected override TypeButton GetCloseButtonType() => TypeButton.CloseStoryList;

    protected sealed override Task<List<DataStory>> FetchDataByPageAsync(int page, int pageSize, CancellationToken load) =>
        FetchStoriesByPageAsync(page, pageSize, load);

    protected abstract Task<List<DataStory>> FetchStoriesByPageAsync(int page, int pageSize, CancellationToken load);

    /// <summary>Those of the chosen level, or else all, in the order that suits the child.</summary>
    protected Task<List<DataStory>> FetchOfTypes(StoryType[] types, int page, int pageSize, CancellationToken load) =>
        HasChosenLevel
            ? Stories.GetStoriesByLevelIdAsync(UserData.ProfileID, LevelId, page, pageSize, load, types, GetCurrentSearchTerm())
            : Stories.GetRecommendedStoriesAsync(UserData.ProfileID, LevelId, page, pageSize, load, types, GetCurrentSearchTerm());

    void OpenLevelSelectionPopup() => StoryLevelFilter.OpenPicker(storyLevelData, currentSelectedStoryLevel, this);

    void UpdateLevelSelectionMenuText() => levelSelectionMenu?.ShowLevel(storyLevelData, currentSelectedStoryLevel);
}

public sealed class HomeStoryForYouScreenController : StoryListScreenController
{
    internal static readonly StoryType[] storyTypes =
        [StoryType.Static, StoryType.Animation, StoryType.AnimationSpine, StoryType.Icon, StoryType.Video];

    public override string ScreenKey => "tarnel_screen_story_for_you";

    protected override Task<List<DataStory>> FetchStoriesByPageAsync(int page, int pageSize, CancellationToken load) =>
        FetchOfTypes(storyTypes, page, pageSize, load);
}

public sealed class HomeAIBuddyScreenController : StoryListScreenController
{
    internal static readonly StoryType[] storyTypes = [StoryType.AI];

    public override string ScreenKey => "tarnel_screen_story_ai_buddy";

    protected override Task<List<DataStory>> FetchStoriesByPageAsync(int page, int pageSize, CancellationToken load) =>
        FetchOfTypes(storyTypes, page, pageSize, load);
}

/// <summary>The stories of a topic: those of the chosen level, or else all, the child's own level first.</summary>
public sealed class HomeTopicStoryScreenController : StoryListScreenController
{
    [Scene] Text titleText;

    Topic? topic;

    public override string ScreenKey => "tarnel_screen_story_topic";

    public void SetTopic(Topic chosen)
    {
        topic = chosen;
        titleText.Value = chosen.Title;
        LoadMoreDataAsync().Forget();
    }

    /// <summary>The first page waits for the topic.</summary>
    protected override void StartLoadingData() { }

    protected override Task<List<DataStory>> FetchStoriesByPageAsync(int page, int pageSize, CancellationToken load) =>
        FetchOfTopic(topic, category => HasChosenLevel
            ? FetchOfChosenLevel(category, page, pageSize, load)
            : Stories.GetStoriesByCategoryAsync(
                UserData.ProfileID, category, page, pageSize, load, LevelId, GetCurrentSearchTerm()));

    async Task<List<DataStory>> FetchOfChosenLevel(int category, int page, int pageSize, CancellationToken load)
    {
        var ofTopic = await Stories.GetStoriesByCategoryAsync(
            UserData.ProfileID, category, page: null, pageSize: null, load, LevelId, GetCurrentSearchTerm());
        return [.. ofTopic.Where(story => (int)story.Level == LevelId).Skip((page - 1) * pageSize).Take(pageSize)];
    }
}
