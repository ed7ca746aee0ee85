using Pivran.Course;
using Pivran.Data;
using Pivran.Manager.Home.Search;
using Pivran.Manager.Home.Video;
using Pivran.User;
using PivranBase.Observer;

namespace Pivran.Manager.Home;

/// <summary>A see-all list of videos.</summary>
public abstract class VideoListScreenController : BaseContentListScreenController<DataVideo>
{
    static readonly TaggedLog log = new("[VideoListScreenController]");

    [Scene] ControllerVideo controllerVideo;

    public override string ScreenKey => "tarnel_screen_video_list";

    public override ContentGrid<DataVideo> Grid => controllerVideo;

    protected VideoRepository Videos => courseDataManager.VideoRepository;

    public override void OnContentItemClicked(DataContentItem item)
    {
        log.Info($"OnContentItemClicked: {item.Title}");
        ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.VideoClick, item));
    }

    protected override TypeButton GetCloseButtonType() => TypeButton.CloseVideoList;

    protected sealed override Task<List<DataVideo>> FetchDataByPageAsync(int page, int pageSize, CancellationToken load) =>
        FetchVideosByPageAsync(page, pageSize, load);

    protected abstract Task<List<DataVideo>> FetchVideosByPageAsync(int page, int pageSize, CancellationToken load);
}

public sealed class HomeVideoForYouScreenController : VideoListScreenController
{
    static readonly TaggedLog log = new("[HomeVideoForYouScreenController]");

    List<int> excludeVideoIds = [];

    public override string ScreenKey => "tarnel_screen_video_for_you";

    /// <summary>Belongs before <c>Initialize</c>, which asks for the first page.</summary>
    public void SetExcludeVideoIds(List<DataVideo>? videos)
    {
        excludeVideoIds = videos?.NumericIds() ?? [];
        if (videos is { Count: > 0 })
            log.Info($"Set {excludeVideoIds.Count} video IDs to exclude");
    }

    protected override Task<List<DataVideo>> FetchVideosByPageAsync(int page, int pageSize, CancellationToken load) =>
        excludeVideoIds.Count > 0
            ? Videos.GetVideosWithExclusionsAsync(
                UserData.ProfileID, excludeVideoIds, page, pageSize, load, GetCurrentSearchTerm())
            : Videos.GetVideosByPageAsync(UserData.ProfileID, page, pageSize, load, GetCurrentSearchTerm());
}

public sealed class HomeLifeSkillsScreenController : VideoListScreenController
{
    public override string ScreenKey => "tarnel_screen_life_skills";

    protected override async Task<List<DataVideo>> FetchVideosByPageAsync(int page, int pageSize, CancellationToken load) =>
    [
        .. await InteractiveVideoProvider.Current.GetInteractiveVideosAsync(
            Videos, UserData.ProfileID, page, pageSize, load, GetCurrentSearchTerm()),
    ];
}

public sealed class HomeVideoTopicScreenController : VideoListScreenController
{
    [Scene] Text titleText;

    Topic? topic;

    public override string ScreenKey => "tarnel_screen_video_topic";

    public void SetTopic(Topic chosen)
    {
        topic = chosen;
        titleText.Value = chosen.Title;
        LoadMoreDataAsync().Forget();
    }

    /// <summary>The first page waits for the topic.</summary>
    protected override void StartLoadingData() { }

    protected override Task<List<DataVideo>> FetchVideosByPageAsync(int page, int pageSize, CancellationToken load) =>
        FetchOfTopic(topic, category =>
            Videos.GetVideosByCategoryIdAsync(UserData.ProfileID, category, page, pageSize, load, GetCurrentSearchTerm()));
}
