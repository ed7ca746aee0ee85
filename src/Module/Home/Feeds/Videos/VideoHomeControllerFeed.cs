using Pivran.Manager.Home.Video;

namespace Pivran.Manager.Home;

public sealed class VideoHomeControllerFeed : HomeControllerFeed
{
    protected override string NameOf(ListCell row) => row switch
    {
        VideoHomeCellViewSection => "Video For You Section",
        NewVideoCellViewSection => "New Video Section",
        _ => "Topic Video Section",
    };
}

/// <param name="tileName">What the names of its tiles begin with.</param>
public abstract class VideoRowSection(string tileName) : HomeCellViewSection
{
    public override ListCell? GetCellView(RecycledList list, int index) => ItemAt(index) switch
    {
        DataVideo video => Tile(contentItemCellViewTemplate, video, $"{tileName} {index}"),
        VideoSeeMoreModel more => SeeMore(more, $"{tileName} See More {index}"),
        _ => null,
    };
}

public sealed class VideoHomeCellViewSection() : VideoRowSection("Video");

public class NewVideoCellViewSection() : VideoRowSection("New Video");

/// <summary>The interactive videos. Its header opens their list, also when the row is too short for a see-more tile.</summary>
public sealed class LifeSkillsCellViewSection : NewVideoCellViewSection
{
    const int Thumbnails = 3;

    [Scene] Button headerButton;

    protected override void OnWake() => headerButton.Clicked += OnHeaderClicked;

    void OnHeaderClicked()
    {
        var items = sectionData?.Items ?? [];
        clickHandler?.OnContentItemClicked(items.OfType<VideoSeeMoreModel>().FirstOrDefault() ?? new()
        {
            ListType = VideoListType.LifeSkills,
            VideosToGetThumbnails = [.. items.OfType<DataVideo>().Take(Thumbnails)],
        });
    }
}

public sealed class TopicVideoHomeCellViewSection : TopicHomeCellViewSection;
