using Pivran.Config;
using Pivran.Course;
using Pivran.Manager.Home.Video;
using Pivran.Support;
using Pivran.Context;

namespace Pivran.Manager.Video;

public sealed class VideoPlayingScreenData
{
    public DataVideo VideoData { get; set; }
    public StateName OriginState { get; set; }
}

/// <summary>The screen that a video plays on.</summary>
public sealed class VideoPlayingScreenController : ScreenServiceController<VideoPlayingScreenData>
{
    [Scene] VideoSubtitleController? subtitleController;
    [Scene] VideoControlBar controlBar;

    public override string ScreenKey => "tarnel_screen_video_playing";

    public VideoControlBar ControlBar => controlBar;

    /// <summary>After a failure: opens the video anew, at the place where it broke off.</summary>
    public void TryAgain() => Open(Data.VideoData, controlBar.Position);

    protected override void OnWake() => subtitleController ??= Owner.GetInChildren<VideoSubtitleController>(true);

    protected override void OnShow(VideoPlayingScreenData data) => Open(data.VideoData, from: 0);

    void Open(DataVideo video, double from)
    {
        controlBar.Open(ServerSettings.MediaBaseUrl + video.VideoPath, video.Title, from);
        subtitleController?.Setup(video.SubtitlesJson, PivranStoryContext.CountryCode, video.Id);
    }
}
