using Pivran.Data;
using Pivran.Manager.Home;
using Pivran.Manager.Home.Story;
using Pivran.Model.EventTracking;
using Pivran.Support;
using Pivran.Tracking;
using Pivran.User;
using PivranBase.Observer;
using static Pivran.Config.StaticStorage;

namespace Pivran.Course;

public sealed record HomeStoryDependency(
    CourseDataManager CourseDataManager, ProfileManager? ProfileManager, Func<bool> TryOpenPendingAIGenStory)
{
    /// <summary>Empty until the first entry has created the screen, which then stays for the run.</summary>
    public StoryScreenController? StoryScreenController { get; set; }
}

/// <summary>The story home of the first layout: it fills its grid page by page and opens the story that is tapped.</summary>
public sealed partial class HomeStoryState()
    : PagedHomeState<StoryScreenController, DataStory>(Home), EventListener<StoryScreenController.StoryLevelSelectedEvent>
{
    static readonly PagedHome Home =
        new("StoryScreenCanvas", "story", "CourseHomeStoryState", ProfileManager.STATE_STORY, PageSize: 20, "Story", "stories");

    HomeStoryDependency dependency;
    StoryLevel currentSelectedLevel = StoryLevel.All;

    protected override StoryScreenController? KeptScreen
    {
        get => dependency.StoryScreenController;
        set => dependency.StoryScreenController = value;
    }

    StoryRepository Stories => dependency.CourseDataManager.StoryRepository;

    public override void SetUp(object data)
    {
        dependency = (HomeStoryDependency)data;
        Follow(Stories, dependency.ProfileManager);
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        this.ObserverStopListening<StoryScreenController.StoryLevelSelectedEvent>();
    }

    public override void OnMMEvent(ButtonChannel button)
    {
        base.OnMMEvent(button);
        if (button.TypeOfButton == TypeButton.StoryClick)
            Start(StateName.StoryDetail, button.Data);
    }

    public void OnMMEvent(StoryScreenController.StoryLevelSelectedEvent selection)
    {
        currentSelectedLevel = selection.NewLevel;
        LoadStoriesByLevel().Forget();
    }

    protected override Task Visit(object? data, CancellationToken visit)
    {
        DeepLinkStorage.IsSystemInitialized = true;
        EventTrackingHelper.Instance.PushEventHomeScreen(LessonType.Stories);
        this.ObserverStartListening<StoryScreenController.StoryLevelSelectedEvent>();
        return base.Visit(data, visit);
    }

    protected override void Leave()
    {
        base.Leave();
        this.ObserverStopListening<StoryScreenController.StoryLevelSelectedEvent>();
        tooltipManager?.CancelDelayedFlows();
        PopupCoordinator.Instance.Cleanup();
    }

    protected override Task<List<DataStory>> ReadPage(int page, int size, CancellationToken visit) =>
        currentSelectedLevel == StoryLevel.All
            ? Stories.GetStoriesByPageAsync(UserData.ProfileID, page, size, visit)
            : Stories.GetStoriesByLevelIdAsync(UserData.ProfileID, (int)currentSelectedLevel, page, size, visit);

    protected override void ShowFirstPage(StoryScreenController screen, List<DataStory> page) => screen.SetStories(page);

    protected override Task Fill(StoryScreenController screen) => InitializeStoryScreenController(screen);

    protected override void CatchUp(StoryScreenController screen) => CheckAndRefreshStoryData(screen);

    protected override void OnScreenReady()
    {
        var visit = StateCancellationToken;
        CheckShowTooltipOrDeepLink();

        // A link has led on to a story.
        if (visit.IsCancellationRequested)
            return;

        SetupPopupCoordinator();
        WaitForInitialTooltipsAndTriggerPopups(visit).Forget();
    }

    async Task InitializeStoryScreenController(StoryScreenController screen)
    {
        DebugPivran.Log(() => $"StoryState profileId: {UserData.ProfileID}");
        await LoadFirstPage(screen);
        CheckAndRefreshStoryData(screen);
    }

    Task LoadStoriesByLevel() => LoadAnotherLevel();

    void CheckAndRefreshStoryData(StoryScreenController screen)
    {
        if (MoveChangedItems(screen))
            screen.RefreshDisplayedStories(dependency.CourseDataManager);
    }

    void CheckShowTooltipOrDeepLink()
    {
        if (dependency.TryOpenPendingAIGenStory())
            return;

        if (PendingStory.Id is { } id)
            CheckPendingStory(id);
        else
            TryToShowTooltipFlow();
    }

    void CheckPendingStory(int id)
    {
        log.Info($"Checking for pending story with ID: {id}");
        if (id >= 1 && PendingStory.Take(id, Stories) is { } story)
            ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.StoryClick, story));
    }
}
