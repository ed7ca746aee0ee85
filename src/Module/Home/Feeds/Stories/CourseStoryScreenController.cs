using Pivran.Config;
using Pivran.Course;
using Pivran.Data;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Manager.Home.Search;
using Pivran.Manager.Home.Services;
using Pivran.Manager.Home.Story;
using Pivran.User;

namespace Pivran.Manager.Home;

/// <summary>The story feed. While a level is chosen, a paged grid of that level's stories takes the feed's place.</summary>
public sealed class CourseStoryScreenController : BaseCourseScreenController<StoryHomeControllerFeed>, ILevelSelectionHandler
{
    const float LOAD_MORE_THRESHOLD = 0.9f;
    const int PAGE_SIZE = 20;
    const string LookBack = "look_back";

    static readonly TaggedLog log = new("[CourseStoryScreenController]");

    [Scene] ControllerStory storiesByLevelController;
    [Scene] SceneObject storiesByLevelView;
    [Scene] SceneObject noStoriesOfLevel;
    [Scene] LevelSelectionMenuV2 levelSelectionMenu;
    [Scene] MockDataLevelSelection storyLevelData;

    StoryLevel currentSelectedStoryLevel = StoryLevel.All;

    public override string ScreenKey => "tarnel_screen_home_story";

    StoryRepository Stories => courseDataManager.StoryRepository;

    PageLoader<DataStory> LevelPages => field ??= new(storiesByLevelController, ReadLevelPage)
    {
        Failed = OnLevelFailed,
        Cancelled = () => log.Error("Stories by level loading was cancelled"),
    };

    public override void Initialize(CourseDataManager dataManager)
    {
        base.Initialize(dataManager);
        currentSelectedStoryLevel = StoryLevel.All;
        UpdateLevelSelectionMenuText();
    }

    public void RefreshCurrentView()
    {
        ShowSelectedLevel();
        if (currentSelectedStoryLevel == StoryLevel.All)
            RefreshDisplayedContent();
    }

    public void ResetToSectionView()
    {
        currentSelectedStoryLevel = StoryLevel.All;
        ShowSelectedLevel();
    }

    public void OnLevelSelected(LevelInfo level)
    {
        currentSelectedStoryLevel = (StoryLevel)level.Level;
        ShowSelectedLevel();
    }

    public override void OnContentItemClicked(DataContentItem item)
    {
        if (item is SeeMoreModel)
            Raise(TypeButton.ViewStoryList, item);
        else if (item is Topic)
            Raise(TypeButton.ViewTopicStoryList, item);
        else if (item is DataStory)
            Raise(TypeButton.StoryClick, item);
    }

    protected override async Task<List<DataFeedSection>> LoadSectionsAsync()
    {
        var profileId = UserData.ProfileID;
        var level = SyncStoryHelper.Instance.GetCurrentLevel();

        // Asked together, the four answers cost one frame instead of four.
        var forYou = Recommended(HomeStoryForYouScreenController.storyTypes);
        var withBuddy = Recommended(HomeAIBuddyScreenController.storyTypes);
        var topics = courseDataManager.UserDataManager.GetTopicsAsync();
        var usedIds = courseDataManager.UserDataManager.GetStoryCategoryIdsAsync();
        await Task.WhenAll(forYou, withBuddy, topics, usedIds);

        var events = CreateEventModelForStoryForYouSection();
        return
        [
            DataFeedSectionFactory.CreateStoryForYouSection(
                await forYou, string.IsNullOrEmpty(events.ActiveEventId) ? null : events),
            DataFeedSectionFactory.CreateAIBuddySection(await withBuddy),
            DataFeedSectionFactory.CreateTopicStorySection(TopicsAmong(await topics, await usedIds, "stories")),
        ];

        Task<List<DataStory>> Recommended(StoryType[] types) =>
            Stories.GetRecommendedStoriesAsync(profileId, level, page: 1, PAGE_SIZE, storyTypes: types);
    }

    protected override void OnStartInitialization()
    {
        storiesByLevelController.SetClickHandler(this);
        storiesByLevelController.GetScroller().Scrolled += OnStoriesByLevelScrolled;
        levelSelectionMenu.OnClicked += OpenLevelSelectionPopup;
        UpdateLevelSelectionMenuText();
    }

    protected override void OnSectionsViewShown() => storiesByLevelView.SetActive(false);

    protected override void OnLateFrame() => noStoriesOfLevel.SetActive(LevelPages.FoundNothing);

    protected override void OnDestroy() => LevelPages.Dispose();

    static EventModel CreateEventModelForStoryForYouSection()
    {
        List<EventItemData> events = [new(LookBack, "LookBack")];
        return DataFeedSectionFactory.CreateEventModel(events, DetermineActiveEventFromHomeConfig(events));
    }

    static string? DetermineActiveEventFromHomeConfig(List<EventItemData> events)
    {
        var id = HomeConfig.StoryForYouActiveEventId;
        if (id == "")
        {
            log.Info("HomeConfig.StoryForYouActiveEventId is empty, hiding event");
            return null;
        }

        if (id == LookBack && !UserData.User.ShowLookBack)
        {
            log.Info("UserModel.ShowLookBack is false, hiding look_back event");
            return null;
        }

        if (!events.Exists(item => item.EventId == id))
        {
            var known = string.Join(", ", events.Select(item => item.EventId));
            log.Warning($"EventId '{id}' from HomeConfig not found in events list. Available events: {known}. Hiding event.");
            return null;
        }

        log.Info($"Found active event from HomeConfig: {id}");
        return id;
    }

    void OpenLevelSelectionPopup() => StoryLevelFilter.OpenPicker(storyLevelData, currentSelectedStoryLevel, this);

    void UpdateLevelSelectionMenuText() => levelSelectionMenu.ShowLevel(storyLevelData, currentSelectedStoryLevel);

    void ShowSelectedLevel()
    {
        UpdateLevelSelectionMenuText();
        if (currentSelectedStoryLevel == StoryLevel.All)
            ShowSectionsView();
        else
            LoadStoriesByLevel();
    }

    void ShowStoriesByLevelView()
    {
        sectionsView.SetActive(false);
        storiesByLevelView.SetActive(true);
    }

    void LoadStoriesByLevel()
    {
        if (!isInitialized)
        {
            log.Error("Cannot load stories by level - not initialized or loading");
            return;
        }

        // Also drops a page of the level before that is still on its way.
        LevelPages.Reset();
        ShowStoriesByLevelView();
        LoadMoreStoriesByLevel().Forget();
    }

    void OnLevelFailed(Exception error)
    {
        log.Error($"Failed to load stories by level: {error.Message}");
        if (storiesByLevelController.Items is [])
            PopupOpenFailure.ShowWithRetry(again: LoadStoriesByLevel, back: ResetToSectionView);
    }

    Task LoadMoreStoriesByLevel() => LevelPages.LoadNext();

    Task<List<DataStory>> ReadLevelPage(int page, int size, CancellationToken load) => currentSelectedStoryLevel == StoryLevel.All
        ? Stories.GetStoriesByPageAsync(UserData.ProfileID, page, size, load)
        : Stories.GetStoriesByLevelIdAsync(UserData.ProfileID, (int)currentSelectedStoryLevel, page, size, load);

    void OnStoriesByLevelScrolled(RecycledList list)
    {
        if (list.NormalizedPosition >= LOAD_MORE_THRESHOLD)
            LoadMoreStoriesByLevel().Forget();
    }
}
