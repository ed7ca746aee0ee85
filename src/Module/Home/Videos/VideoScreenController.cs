using Pivran.Course;
using Pivran.Data;

namespace Pivran.Manager.Home.Video;

/// <summary>A paged grid of all videos.</summary>
public sealed class VideoScreenController() : GridScreenController<DataVideo>(TypeHome.VideoHome, TypeButton.VideoClick)
{
    [Scene] ControllerVideo videoContentController;

    public override string ScreenKey => "tarnel_screen_home_video";

    public override ContentGrid<DataVideo> Grid => videoContentController;

    public void SetVideos(List<DataVideo>? videos) => SetItems(videos, "Video");

    public void AddVideos(List<DataVideo> videos) => AddUnseen(videos);

    public List<DataVideo> GetAllVideos() => videoContentController.GetAllVideos();

    public List<DataVideo> RemoveVideosByIds(IEnumerable<string> ids) => videoContentController.RemoveVideosByIds(ids);

    public void RefreshDisplayedVideos(CourseDataManager courseDataManager) =>
        videoContentController.RefreshVideos(courseDataManager.VideoRepository.GetById);

    public override void OnContentItemClicked(DataContentItem item)
    {
        base.OnContentItemClicked(item);
        DebugPivran.Log(() => $"OnContentItemClicked {item.Title}");
    }
}
