using Pivran.Config;
using Pivran.Course;
using Pivran.Model;
using Pivran.Service.Helper;
using Pivran.Support;
using Pivran.Support.NativeBridge;
using Pivran.Tracking;
using PivranBase.Observer;

namespace Pivran.Manager.Home.AIStories;

/// <summary>"My stories": the child's own and the featured ones, as two tabs of one list. It shows what it is given.</summary>
public sealed class CourseHomeAIGenStoryController : ScreenServiceController, IContentClickHandler,
    EventListener<AIGenStoryCreationStatusChangedChannel>, EventListener<AIGenStoryTabSelectRequestChannel>
{
    static readonly TaggedLog log = new("[CourseHomeAIGenStoryController]");

    [Scene] ControllerAIGenStory storyList;
    [Scene] CanvasGroup storyListGroup, emptyListGroup;
    [Scene] TrackableButton createStoryButton;
    [Scene] ScrollToTopButton scrollToTopButton;

    /// <summary>Newest first; like the next, with no id twice.</summary>
    readonly List<AIGenStory> myStories = [];

    readonly List<AIGenStory> featuredStories = [];
    AIGenStoryTab currentTab;
    bool isTabSelected;

    /// <summary>Whether another story may be made today.</summary>
    bool isAskingServer;
    Func<Task>? loadMoreCallback;

    public override string ScreenKey => "tarnel_screen_home_ai_gen_story";

    public bool HasMyStoriesTab => !AIGenStoryConfig.IsComingSoon && myStories.Count > 0;

    bool IsOnMyStories => currentTab == AIGenStoryTab.MyStories;

    List<AIGenStory> ShownStories => IsOnMyStories ? myStories : featuredStories;

    public void SetLoadMoreCallback(Func<Task> loadMore) => loadMoreCallback = loadMore;

    public AIGenStory? GetStoryById(string? id) => myStories.Find(story => story.Id == id);

    public List<AIGenStory> GetAllStories() => [.. myStories];

    public void SetStories(List<AIGenStory> stories)
    {
        myStories.Clear();
        AppendUnseen(myStories, stories);
        if (IsOnMyStories)
            ShowCurrentTab();
        else
            PublishTabState();
    }

    public void SetFeaturedStories(List<AIGenStory> stories)
    {
        featuredStories.Clear();
        AppendUnseen(featuredStories, stories);
        if (!IsOnMyStories)
            ShowCurrentTab();
    }

    public void AddStories(List<AIGenStory> stories)
    {
        var hadStories = myStories.Count > 0;
        var added = AppendUnseen(myStories, stories);
        if (IsOnMyStories)
            storyList.AddData(added);
        OnMyStoriesCountChanged(hadStories);
    }

    public void AddStoryToStart(AIGenStory? story)
    {
        if (story is not { Id: [_, ..] id })
        {
            log.Warning("Cannot add story - story is null or has no Id");
            return;
        }

        if (GetStoryById(id) is not null)
        {
            log.Info($"Story {id} already exists in view, skipping AddStoryToStart");
            return;
        }

        myStories.Insert(0, story);
        if (IsOnMyStories)
        {
            storyList.InsertStoryAtStart(story);
            log.Info($"Added story {id} to start of list");
        }

        OnMyStoriesCountChanged(hadStories: myStories.Count > 1);
    }

    public void UpdateStoryProgress(AIGenStory? story)
    {
        if (story is not { Id: [_, ..] id })
        {
            log.Warning("Cannot update story - story is null or has no Id");
            return;
        }

        if (myStories.FindIndex(shown => shown.Id == id) is not (>= 0 and var place))
        {
            log.Warning($"Story {id} not found in domainStoriesMap, cannot update");
            return;
        }

        myStories[place] = story;
        if (!IsOnMyStories)
            return;

        storyList.UpdateStoryInList(story);
        log.Info($"Updated story {id} in list");
    }

    public void RemoveStories(IReadOnlyList<string> ids)
    {
        if (ids is [])
            return;

        var hadStories = myStories.Count > 0;
        var removed = myStories.RemoveAll(story => ids.Contains(story.Id));
        if (IsOnMyStories)
            storyList.RemoveStoriesByIds(ids);
        log.Info($"Removed {ids.Count} stories from UI (removed {removed} from domain map)");
        OnMyStoriesCountChanged(hadStories);
    }

    public void RefreshWithProcessingStories(List<AIGenStory> stories)
    {
        foreach (var story in stories.Where(story => !string.IsNullOrEmpty(story.Id)))
            ShowStory(story);
        log.Info(stories is [] ? "No processing stories to refresh" : $"Refreshed view with {stories.Count} processing stories");
    }

    /// <summary>In its place, or at the top if it has none yet.</summary>
    public void ShowStory(AIGenStory story)
    {
        if (GetStoryById(story.Id) is null)
            AddStoryToStart(story);
        else
            UpdateStoryProgress(story);
    }

    public void SelectDefaultTab()
    {
        createStoryButton.Owner.SetActive(!AIGenStoryConfig.IsComingSoon);
        isTabSelected = true;
        SelectTab(AIGenStoryTab.MyStories, force: true);
    }

    public void RefreshCreateItemState()
    {
        RefreshCreateButtonInteractable();
        storyList.GetScroller().RefreshVisibleCells();
    }

    public void Clear()
    {
        myStories.Clear();
        featuredStories.Clear();
        storyList.ClearData();
        ShowPanels();
        PublishTabState();
    }

    public void OnContentItemClicked(DataContentItem item)
    {
        if (item is DataAIGenStoryCreateItem)
            CreateStory();
        else if (item is DataAIGenStoryUi)
            OpenStory(item.Id);
    }

    public void OnMMEvent(AIGenStoryCreationStatusChangedChannel change) => RefreshCreateButtonInteractable();

    public void OnMMEvent(AIGenStoryTabSelectRequestChannel request) => SelectTab(request.Tab, force: false);

    protected override void OnStart()
    {
        storyList.SetClickHandler(this);
        storyList.SetLoadMoreCallback(LoadMoreOnMyStoriesTab);
        scrollToTopButton.SetScroller(storyList.GetScroller());
        createStoryButton.OnClick += CreateStory;
        createStoryButton.Owner.SetActive(!AIGenStoryConfig.IsComingSoon);
        this.ListenWhileAlive<AIGenStoryCreationStatusChangedChannel>();
        this.ListenWhileAlive<AIGenStoryTabSelectRequestChannel>();
        ShowPanels();
        RefreshCreateButtonInteractable();
    }

    static List<AIGenStory> AppendUnseen(List<AIGenStory> list, List<AIGenStory> stories)
    {
        var known = list.Select(story => story.Id).ToHashSet();
        var unseen = stories.FindAll(story => !string.IsNullOrEmpty(story.Id) && known.Add(story.Id));
        list.AddRange(unseen);
        return unseen;
    }

    void CreateStory()
    {
        if (!isAskingServer)
            Create().Forget();
    }

    async Task Create()
    {
        // The popup takes a moment to cover the button.
        DoubleTapGuard.Raise();

        // A new day may have begun since the server was asked.
        if (AIGenStoryCreationStatusCache.TryGetWaitTimeRemaining(out var wait) && wait <= TimeSpan.Zero)
        {
            isAskingServer = true;
            await AIGenStoryApiHelper.FetchCreationStatusAsync();
            isAskingServer = false;
            if (!IsLive)
                return;
        }

        if (PopupAIGenStoryQuotaReached.TryShow())
        {
            log.Info("Daily quota used up, showing quota popup");
            return;
        }

        log.Info("Opening create AI story");
        NativeBridgeHelper.Instance.OpenCreateAIStory();
    }

    static void Show(CanvasGroup panel, bool isShown)
    {
        panel.Alpha = isShown ? 1 : 0;
        panel.Interactable = panel.BlocksTouches = isShown;
    }

    void OpenStory(string id)
    {
        if (ShownStories.Find(story => story.Id == id) is not { } story)
        {
            log.Error($"Domain story not found for Id: {id}");
            return;
        }

        log.Info($"Opening AI story: {story.Title}");
        ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.AIGenStoryClick, story));
    }

    Task LoadMoreOnMyStoriesTab() => IsOnMyStories && loadMoreCallback is not null ? loadMoreCallback() : Task.CompletedTask;

    void SelectTab(AIGenStoryTab wanted, bool force)
    {
        var tab = HasMyStoriesTab ? wanted : AIGenStoryTab.Featured;
        if (tab == currentTab && !force)
            return;

        if (tab == AIGenStoryTab.Featured && storyList.IsInCleanupMode)
            ObserverManager.TriggerEvent(new AIGenStoryCleanupModeChannel(false));
        currentTab = tab;
        ShowCurrentTab();
        storyList.PlayContentAppearAnimation();
    }

    void ShowCurrentTab()
    {
        storyList.SetData(ShownStories, showCreateItem: IsOnMyStories || !HasMyStoriesTab);
        ShowPanels();
        PublishTabState();
    }

    /// <summary>The first own story brings the child to its tab, and the last one takes the tab with it.</summary>
    void OnMyStoriesCountChanged(bool hadStories)
    {
        if (IsOnMyStories ? myStories is [] : HasMyStoriesTab && isTabSelected && !hadStories)
        {
            SelectTab(AIGenStoryTab.MyStories, force: false);
            return;
        }

        ShowPanels();
        PublishTabState();
    }

    void ShowPanels()
    {
        var hasStories = myStories.Count + featuredStories.Count > 0;
        Show(storyListGroup, hasStories);
        Show(emptyListGroup, !hasStories);
    }

    void PublishTabState() => AIGenStoryTabState.Set(currentTab, HasMyStoriesTab);

    void RefreshCreateButtonInteractable() => createStoryButton.interactable = StoryCreation.TakesTaps;
}
