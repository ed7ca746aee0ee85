using Pivran.Manager.Home.Search;

namespace Pivran.Sessions.Tests;

public sealed class SparseFeedTests()
    : StoryTest(course => course with { Videos = [course.Videos[0]], InteractiveVideos = [] }, classic: false)
{
    [Fact]
    public void An_empty_row_stays_in_the_feed_but_takes_no_room()
    {
        stage.Tap("VideosTab");
        stage.Until(() => stage.CanTap("New Video 0"));

        var feed = World.Find<ControllerFeed>()!;
        Assert.Equal(["VideoForYou", "NewVideo", "TopicVideo"], feed.Sections.Select(section => section.SectionTypeIdentifier));
        Assert.Equal(feed.Scroller.StartOf(0), feed.Scroller.StartOf(1));
        Assert.Equal(["New Video Section", "Topic Video Section"], feed.Scroller.VisibleViews.Select(row => row.Owner.Name));
        stage.ExpectNoErrors();
    }
}
