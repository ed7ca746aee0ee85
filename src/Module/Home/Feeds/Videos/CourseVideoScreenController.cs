using Pivran.Course;
using Pivran.Manager.Home.Search;
using Pivran.Manager.Home.Services;
using Pivran.Manager.Home.Video;
using Pivran.Tracking;
using Pivran.User;

namespace Pivran.Manager.Home;

/// <summary>The video feed. What stands in its row of new videos is left out of the For You row.</summary>
public sealed class CourseVideoScreenController : BaseCourseScreenController<VideoHomeControllerFeed>
{
    const int VideosAsked = 20;

    static readonly TaggedLog log = new("[CourseVideoScreenController]");

    List<DataVideo>? newVideosCache;

    public override string ScreenKey => "tarnel_screen_home_video";

    public void SetNewVideosCache(List<DataVideo>? videos)
    {
        newVideosCache = videos;
        log.Info($"Cached {videos?.Count ?? 0} new videos");
    }

    public override void OnContentItemClicked(DataContentItem item)
    {
        if (item is DataVideo)
            Raise(TypeButton.VideoClick, item);
        else if (item is VideoSeeMoreModel)
            Raise(TypeButton.ViewVideoList, item);
        else if (item is Topic)
            Raise(TypeButton.ViewTopicVideoList, item);
    }

    protected override async Task<List<DataFeedSection>> LoadSectionsAsync()
    {
        var profileId = UserData.ProfileID;
        var videos = courseDataManager.VideoRepository;
        var newVideos = newVideosCache ?? await videos.GetNewVideosByPageAsync(profileId);
        var forYou = await videos.GetVideosWithExclusionsAsync(profileId, newVideos.NumericIds(), page: 1, VideosAsked);
        var topics = await courseDataManager.UserDataManager.GetTopicsAsync();
        var usedIds = await courseDataManager.UserDataManager.GetVideoCategoryIdsAsync();
        topics = TopicsAmong(topics, usedIds, "videos");
        var interactive = await InteractiveVideoProvider.Current.GetInteractiveVideosAsync(videos, profileId, 1, VideosAsked);

        List<DataFeedSection> sections = [DataFeedSectionFactory.CreateVideoForYouSection(forYou)];
        if (interactive.Count > 0)
            sections.Add(DataFeedSectionFactory.CreateLifeSkillsSection(interactive));
        foreach (var series in interactive.Select(video => video.SeriesId).Distinct())
            EventTrackingHelper.Instance.PushEventLifeSkillsSeriesView(profileId, series, "home_video");
        sections.Add(DataFeedSectionFactory.CreateNewVideoSection(newVideos));
        sections.Add(DataFeedSectionFactory.CreateTopicVideoSection(topics));
        return sections;
    }
}
