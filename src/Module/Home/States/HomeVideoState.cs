using Pivran.Data;
using Pivran.Manager.Home.Video;
using Pivran.Model.EventTracking;
using Pivran.Tracking;
using Pivran.User;

namespace Pivran.Course;

public sealed record HomeVideoDependency(CourseDataManager CourseDataManager, ProfileManager? ProfileManager)
{
    /// <summary>Empty until the first entry has created the screen, which then stays for the run.</summary>
    public VideoScreenController? VideoScreenController { get; set; }
}

/// <summary>The video home of the first layout: it fills its grid page by page and plays the video that is tapped.</summary>
public sealed class HomeVideoState() : PagedHomeState<VideoScreenController, DataVideo>(Home)
{
    static readonly PagedHome Home =
        new("VideoScreenCanvas", "video", "CourseVideoState", ProfileManager.STATE_VIDEO, PageSize: 15, "Video", "videos");

    HomeVideoDependency dependency;

    protected override VideoScreenController? KeptScreen
    {
        get => dependency.VideoScreenController;
        set => dependency.VideoScreenController = value;
    }

    VideoRepository Videos => dependency.CourseDataManager.VideoRepository;

    public override void SetUp(object data)
    {
        dependency = (HomeVideoDependency)data;
        Follow(Videos, dependency.ProfileManager);
    }

    public override void OnMMEvent(ButtonChannel button)
    {
        base.OnMMEvent(button);
        if (button.TypeOfButton == TypeButton.VideoClick)
            Start(StateName.VideoPlaying, button.Data);
    }

    protected override Task Visit(object? data, CancellationToken visit)
    {
        EventTrackingHelper.Instance.PushEventHomeScreen(LessonType.Videos);
        return base.Visit(data, visit);
    }

    protected override async Task<List<DataVideo>> ReadPage(int page, int size, CancellationToken visit)
    {
        var videos = await Videos.GetVideosByPageAsync(UserData.ProfileID, page, size, visit);
        DebugPivran.Log(() => $"listDataVideo: {videos.Count}");
        return videos;
    }

    protected override void ShowFirstPage(VideoScreenController screen, List<DataVideo> page) => screen.SetVideos(page);

    protected override Task Fill(VideoScreenController screen) => InitializeVideoScreenController(screen);

    protected override void CatchUp(VideoScreenController screen) => CheckAndRefershVideoData(screen);

    async Task InitializeVideoScreenController(VideoScreenController screen)
    {
        await LoadFirstPage(screen);
        CheckAndRefershVideoData(screen);
    }

    void CheckAndRefershVideoData(VideoScreenController screen)
    {
        if (MoveChangedItems(screen))
            screen.RefreshDisplayedVideos(dependency.CourseDataManager);
    }
}
