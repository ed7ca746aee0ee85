using Pivran.Config;
using Pivran.Data;
using Pivran.Manager.Home;
using Pivran.Manager.Home.Search;
using Pivran.Manager.Home.Story;
using Pivran.Model.EventTracking;
using Pivran.Support;
using Pivran.Tracking;
using PivranBase.Observer;
using static Pivran.Config.StaticStorage;

namespace Pivran.Course;

public sealed record CourseHomeStoryStateDependency(
    CourseDataManager CourseDataManager, ProfileManager? ProfileManager, AIGenStoryProgressManager? AIGenStoryProgressManager,
    Func<bool> TryOpenPendingAIGenStory)
{
    /// <summary>Empty until the first entry has created the screen, which then stays for the run.</summary>
    public CourseStoryScreenController? CourseStoryScreenController { get; set; }
}

/// <summary>The story home of the second layout: its feed, its see-all lists, and the story that a link asks for.</summary>
public sealed class CourseHomeStoryStateV2()
    : FeedHomeState<CourseStoryScreenController>(Template, "story", ProfileManager.STATE_STORY)
{
    public const string Template = "HomeStoryScreenCanvas";

    CourseHomeStoryStateDependency dependency;

    protected override CourseStoryScreenController? KeptScreen
    {
        get => dependency.CourseStoryScreenController;
        set => dependency.CourseStoryScreenController = value;
    }

    protected override bool HasPendingStory => PendingStory.Id is not null || DeepLinkStorage.PendingAIGenStory is not null;

    public override void SetUp(object data)
    {
        dependency = (CourseHomeStoryStateDependency)data;
        courseDataManager = dependency.CourseDataManager;
        profileManager = dependency.ProfileManager;
    }

    public override void OnMMEvent(ButtonChannel button)
    {
        base.OnMMEvent(button);
        switch (button.TypeOfButton)
        {
            case TypeButton.StoryClick:
                HandleStoryClick(button.Data as DataStory);
                break;
            case TypeButton.ViewStoryList:
                HandleViewStoryList(button.Data as SeeMoreModel);
                break;
            case TypeButton.ViewTopicStoryList:
                HandleViewTopicStoryList(button.Data as Topic);
                break;
            case TypeButton.CloseStoryList:
                CloseList();
                break;
        }
    }

    protected override Task Visit(object? data, CancellationToken visit)
    {
        DeepLinkStorage.IsSystemInitialized = true;
        EventTrackingHelper.Instance.PushEventHomeScreen(LessonType.Stories);
        return base.Visit(data, visit);
    }

    protected override void Leave()
    {
        TooltipHelper.Instance.CancelDelayedFlows();
        base.Leave();
    }

    protected override AIGenStoryProgressManager? GetAIGenStoryProgressManager() => dependency.AIGenStoryProgressManager;

    protected override Task LoadFeed(CourseStoryScreenController feed)
    {
        feed.Initialize(courseDataManager);
        return feed.LoadInitialData();
    }

    protected override void RefreshFeed(CourseStoryScreenController feed) => feed.RefreshCurrentView();

    protected override void OnFeedReady() => CheckShowTooltipOrDeepLink();

    void CheckShowTooltipOrDeepLink()
    {
        if (dependency.TryOpenPendingAIGenStory())
            return;

        if (PendingStory.Id is { } id)
        {
            CheckPendingStory(id);
            return;
        }

        try
        {
            TryToShowTooltipFlow();
        }
        catch (Exception error)
        {
            log.Error($"Error in TryToShowTooltipFlow: {error.Message}");
        }

        TryToShowAIGenStoryProgressionTooltip();
    }

    /// <summary>Starts the first of the tours that the child has not had.</summary>
    void TryToShowTooltipFlow()
    {
        var tooltips = TooltipHelper.Instance;
        var hasAIStories = AIGenStoryConfig.IsEnabled;
        string[] tours = hasAIStories
            ? [TooltipIds.ZurIntroductionTooltip, TooltipIds.GoToLessonTooltip]
            : [TooltipIds.ZurIntroductionTooltipNoAIGenStory, TooltipIds.GoToLessonTooltipNoAIGenStory];
        if (tours.Any(tooltips.TryRequestShowTooltip))
            return;

        if (hasAIStories && !tooltips.HasTooltipFlowCompleted(TooltipIds.ExploreAIGenStoryFeatureTooltip))
            tooltips.RequestShowTooltip(TooltipIds.ExploreAIGenStoryFeatureTooltip, StateCancellationToken);
    }

    void CheckPendingStory(int id)
    {
        log.Info($"Checking for pending story with ID: {id}");
        if (id < 1)
            return;

        if (PendingStory.Take(id, courseDataManager.StoryRepository) is not { } story)
        {
            log.Error($"Story with ID {id} not found in repository");
            return;
        }

        PopupHelper.Instance.CloseCurrentPopup();
        ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.StoryClick, story));
        log.Info($"Triggered navigation to story: {story.Title}");
    }

    void HandleStoryClick(DataStory? story)
    {
        if (story is null)
            log.Error("HandleStoryClick - story is null");
        else
            Start(StateName.StoryDetail, story);
    }

    void HandleViewStoryList(SeeMoreModel? seeMoreModel)
    {
        const string operation = nameof(HandleViewStoryList);
        var address = seeMoreModel?.ListType switch
        {
            StoryListType.ForYou => "HomeStoryForYouScreenCanvas",
            StoryListType.AIBuddy => "HomeAIBuddyScreenCanvas",
            _ => null,
        };
        if (address is null)
            log.Error($"{operation} - {(seeMoreModel is null ? "seeMoreModel is null" : "invalid list type")}");
        else
            OpenList<StoryListScreenController>(address, operation, list => list.Initialize(courseDataManager));
    }

    void HandleViewTopicStoryList(Topic? topic)
    {
        const string operation = nameof(HandleViewTopicStoryList);
        if (topic is null)
        {
            log.Error($"{operation} - topic is null");
            return;
        }

        OpenList<HomeTopicStoryScreenController>("HomeTopicStoryScreenCanvas", operation, list =>
        {
            list.Initialize(courseDataManager);
            list.SetTopic(topic);
        });
    }
}
