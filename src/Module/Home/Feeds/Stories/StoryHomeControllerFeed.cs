using Pivran.Manager.Home.Story;

namespace Pivran.Manager.Home;

public sealed class StoryHomeControllerFeed : HomeControllerFeed
{
    protected override string NameOf(ListCell row) => row switch
    {
        StoryHomeCellViewSection => "ForYouSection",
        AIStoryHomeCellViewSection => "AIBuddySection",
        _ => "TopicSection",
    };
}

public sealed class AIStoryHomeCellViewSection : HomeCellViewSection
{
    public override ListCell? GetCellView(RecycledList list, int index) => ItemAt(index) switch
    {
        DataStory story => Tile(contentItemCellViewTemplate, story, $"AI Story {index}"),
        SeeMoreModel more => SeeMore(more, $"See More {index}"),
        _ => null,
    };
}

public sealed class TopicStoryHomeCellViewSection : TopicHomeCellViewSection;
