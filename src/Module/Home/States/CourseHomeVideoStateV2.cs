using Pivran.Data;
using Pivran.Event;
using Pivran.Manager.Home;
using Pivran.Manager.Home.Search;
using Pivran.Manager.Home.Video;
using Pivran.Model.EventTracking;
using Pivran.Tracking;
using Pivran.User;
using static Pivran.Config.StaticStorage.CourseInstall;

namespace Pivran.Course;

public sealed record CourseHomeVideoStateDependency(
    CourseDataManager CourseDataManager, ProfileManager? ProfileManager, AIGenStoryProgressManager? AIGenStoryProgressManager)
{
    /// <summary>Empty until the first entry has created the screen, which then stays for the run.</summary>
    public CourseVideoScreenController? CourseVideoScreenController { get; set; }
}

/// <summary>The video home of the second layout: its feed, its see-all lists, and the way to a film or a quiz.</summary>
public sealed class CourseHomeVideoStateV2()
    : FeedHomeState<CourseVideoScreenController>("HomeVideoScreenCanvas", "video", ProfileManager.STATE_VIDEO)
{
    const string Consumer = nameof(CourseHomeVideoStateV2);

    CourseHomeVideoStateDependency dependency;

    /// <summary>The feed and the For You list leave out the same ones.</summary>
    List<DataVideo> cachedNewVideos = [];

    protected override CourseVideoScreenController? KeptScreen
    {
        get => dependency.CourseVideoScreenController;
        set => dependency.CourseVideoScreenController = value;
    }

    public override void SetUp(object data)
    {
        dependency = (CourseHomeVideoStateDependency)data;
        courseDataManager = dependency.CourseDataManager;
        profileManager = dependency.ProfileManager;
        courseDataManager.VideoRepository.RegisterConsumer(Consumer);
    }

    public override void OnMMEvent(ButtonChannel button)
    {
        base.OnMMEvent(button);
        switch (button.TypeOfButton)
        {
            case TypeButton.VideoClick:
                HandleVideoClick(button.Data as DataVideo);
                break;
            case TypeButton.ViewVideoList:
                HandleViewVideoList(button.Data as VideoSeeMoreModel);
                break;
            case TypeButton.ViewTopicVideoList:
                HandleViewTopicVideoList(button.Data as Topic);
                break;
            case TypeButton.CloseVideoList:
                CloseList();
                break;
        }
    }

    protected override Task Visit(object? data, CancellationToken visit)
    {
        EventTrackingHelper.Instance.PushEventHomeScreen(LessonType.Videos);
        return base.Visit(data, visit);
    }

    protected override void Leave()
    {
        courseDataManager.VideoRepository.UnregisterConsumer(Consumer);
        base.Leave();
    }

    protected override AIGenStoryProgressManager? GetAIGenStoryProgressManager() => dependency.AIGenStoryProgressManager;

    protected override async Task LoadFeed(CourseVideoScreenController feed)
    {
        cachedNewVideos = await GetNewVideosAsync();
        feed.SetNewVideosCache(cachedNewVideos);
        feed.Initialize(courseDataManager);
        await feed.LoadInitialData();
    }

    protected override void RefreshFeed(CourseVideoScreenController feed) => feed.RefreshDisplayedContent();

    protected override void OnFeedReady() => TryToShowAIGenStoryProgressionTooltip();

    async Task<List<DataVideo>> GetNewVideosAsync()
    {
        try
        {
            return await courseDataManager.VideoRepository.GetNewVideosByPageAsync(UserData.ProfileID);
        }
        catch (Exception error)
        {
            log.Error($"Error getting new videos: {error.Message}");
            return [];
        }
    }

    void HandleVideoClick(DataVideo? video)
    {
        if (video is null)
            log.Error("HandleVideoClick - video is null");
        else if (video is DataInteractiveVideo interactive)
            HandleInteractiveVideoClick(interactive);
        else
            Start(StateName.VideoPlaying, video);
    }

    void HandleInteractiveVideoClick(DataInteractiveVideo video)
    {
        var tracking = EventTrackingHelper.Instance;
        tracking.PushEventLifeSkillsVideoSelect(UserData.ProfileID, video.SeriesId, video.Id, video.VideoOrder);
        tracking.PushEventLearnStart(
            EventValue.Source, LessonType.Videos, null, null, video.Id, null, null, 0, DefaultCourseId,
            contentType: video.FreeOrPaid);
        log.Info($"Chọn bộ tương tác id={video.Id}, gameId={video.GameId}, seriesId={video.SeriesId}");
        Start(StateName.InteractiveVideoPlaying, video);
    }

    /// <summary>The new videos have no list: their row always holds them all.</summary>
    void HandleViewVideoList(VideoSeeMoreModel? seeMoreModel)
    {
        const string operation = nameof(HandleViewVideoList);
        switch (seeMoreModel)
        {
            case { ListType: VideoListType.ForYou }:
                OpenList<HomeVideoForYouScreenController>("HomeVideoForYouScreenCanvas", operation, PrepareForYouList);
                break;
            case { ListType: VideoListType.LifeSkills }:
                var series = (seeMoreModel.VideosToGetThumbnails.FirstOrDefault() as DataInteractiveVideo)?.SeriesId ?? 0;
                EventTrackingHelper.Instance.PushEventLifeSkillsSeriesView(UserData.ProfileID, series, "life_skills_list");
                OpenList<HomeLifeSkillsScreenController>(
                    "HomeLifeSkillsScreenCanvas", operation, list => list.Initialize(courseDataManager));
                break;
            default:
                log.Error($"{operation} - {(seeMoreModel is null ? "seeMoreModel is null" : "invalid list type")}");
                break;
        }
    }

    void PrepareForYouList(HomeVideoForYouScreenController list)
    {
        list.SetExcludeVideoIds(cachedNewVideos);
        if (cachedNewVideos.Count > 0)
            log.Info($"Set {cachedNewVideos.Count} new videos to exclude from For You list");
        list.Initialize(courseDataManager);
    }

    void HandleViewTopicVideoList(Topic? topic)
    {
        const string operation = nameof(HandleViewTopicVideoList);
        if (topic is null)
        {
            log.Error($"{operation} - topic is null");
            return;
        }

        OpenList<HomeVideoTopicScreenController>("HomeTopicVideoScreenCanvas", operation, list =>
        {
            list.Initialize(courseDataManager);
            list.SetTopic(topic);
        });
    }
}
