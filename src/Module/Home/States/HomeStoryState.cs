using Pivran.Data;
using Pivran.Manager.Home;
using Pivran.Manager.Home.Story;
using Pivran.Model.EventTracking;
using Pivran.Service.Helper;
using Pivran.Support.NativeBridge;
using Pivran.Tracking;
using PivranBase.Observer;
using static Pivran.Config.StaticStorage;

namespace Pivran.Course;

public sealed record HomeStoryDependency(CourseDataManager CourseDataManager, ProfileManager? ProfileManager)
{
    /// <summary>Empty until the first entry has created the screen, which then stays for the run.</summary>
    public StoryScreenController? StoryScreenController { get; set; }
}

/// <summary>The story home of the first layout: it fills its grid page by page and opens the story that is tapped.</summary>
public sealed partial class HomeStoryState : CourseHomeState, EventListener<StoryScreenController.StoryLevelSelectedEvent>
{
    const string Consumer = "CourseHomeStoryState";
    const string Template = "StoryScreenCanvas";

    HomeStoryDependency dependency;
    bool isEntered;

    StoryScreenController? Grid => dependency.StoryScreenController;

    StoryRepository Stories => dependency.CourseDataManager.StoryRepository;

    public override void SetUp(object data)
    {
        dependency = (HomeStoryDependency)data;
        Stories.RegisterConsumer(Consumer);
    }

    public override void OnEnter(object? data)
    {
        DeepLinkStorage.IsSystemInitialized = true;
        EventTrackingHelper.Instance.PushEventHomeScreen(LessonType.Stories);
        Note("OnEnter - Entering state");
        base.OnEnter(data);
        InitBase();
        isEntered = true;
        this.ObserverStartListening<StoryScreenController.StoryLevelSelectedEvent>();

        if (Grid is null)
            screenService?.RequestShowView<TransitionScreenView>(transitionScreenViewData, () => CreateScreen().Forget());
        else
            Return(Grid).Forget();
    }

    public override void OnExit()
    {
        Note($"OnExit - Exiting state, view will be hidden: {Grid is not null}");
        isEntered = false;
        base.OnExit();
        ExitState();
        AbandonLoad();
        if (Grid is not null)
            screenService?.HideScreen(Grid);
        this.ObserverStopListening<StoryScreenController.StoryLevelSelectedEvent>();
        tooltipManager?.CancelDelayedFlows();
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        ExitState();
        this.ObserverStopListening<StoryScreenController.StoryLevelSelectedEvent>();
        Stories.UnregisterConsumer(Consumer);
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

    /// <summary>Runs behind the transition, and ends it whatever happens. What failed is tried at the next entry.</summary>
    async Task CreateScreen()
    {
        var isReady = false;
        try
        {
            var screen = (await Catalogue.Create(Template)).Require<StoryScreenController>();
            dependency.StoryScreenController = screen;

            // It is filled for the child who is here now; else the first return would load it again and lose the place.
            dependency.ProfileManager?.MarkRefreshed(ProfileManager.STATE_STORY);
            if (isEntered)
                isReady = await InitializeStoryScreenController();
            else
                screenService!.HideScreen(screen);
        }
        finally
        {
            screenService!.RequestCloseCurrentView();
        }

        if (isReady)
            CheckShowTooltipOrDeepLink();
    }

    async Task Return(StoryScreenController screen)
    {
        screenService?.ShowScreen(screen);
        if (dependency.ProfileManager is { } profiles && profiles.HasProfileChanged(ProfileManager.STATE_STORY))
        {
            profiles.MarkRefreshed(ProfileManager.STATE_STORY);
            Note("Reinitializing screen due to profile change (via ProfileManager)");
            hasFirstPage = false;
        }

        if (hasFirstPage)
        {
            CheckAndRefreshStoryData();
            if (owesPage)
                LoadMoreAsync().Forget();
        }
        else if (!await InitializeStoryScreenController())
        {
            return;
        }

        CheckShowTooltipOrDeepLink();
    }

    void CheckShowTooltipOrDeepLink()
    {
        if (FlutterToTarnelHandlers.TryOpenPendingAIGenStory())
            return;

        if ((DeepLinkStorage.StoryId ?? DeepLinkStorage.ShareStoryId) is { } id)
            CheckPendingStory(id);
    }

    void CheckPendingStory(int id)
    {
        Note($"Checking for pending story with ID: {id}");
        if (id < 1)
            return;

        // Cleared first: the story may lead straight back here.
        (DeepLinkStorage.StoryId, DeepLinkStorage.ShareStoryId) = (null, null);
        if (DataRepositoryHelper.Instance.GetStoryDetailById(id) is not { } row)
            return;

        var story = DataMappingHelper.MapStoryItemToDataStory(row);
        story.TopicId = $"{row.levelId}";
        ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.StoryClick, story));
    }
}
