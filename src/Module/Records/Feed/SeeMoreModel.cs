using Pivran.Manager.Home.Story;
using Pivran.Manager.Home.Video;

namespace Pivran.Manager.Home;

/// <summary>The last tile of a row of stories, which opens the whole list.</summary>
public sealed class SeeMoreModel : DataContentItem
{
    public StoryListType ListType { get; set; }
    public List<DataStory> StoriesToGetThumbnails { get; set; } = [];
}

/// <summary>The last tile of a row of videos, which opens the whole list.</summary>
public sealed class VideoSeeMoreModel : DataContentItem
{
    public VideoListType ListType { get; set; }
    public List<DataVideo> VideosToGetThumbnails { get; set; } = [];
}
