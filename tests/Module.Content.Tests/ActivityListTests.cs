/*
 * Opens the activity list through CreateListActivityHandle and checks what it shows and what it
 * sends on EventChannel. Each test calls Open, which builds a list of five activities and advances
 * the stage; Card then reaches into the recycled list for a single entry. The constructor
 * subscribes before anything opens, so the counts in Assert.Empty and Assert.Single cover the
 * whole test.
 */
using Pivran.Course;
using Pivran.DataRepository;
using Pivran.Event;
using Pivran.Support;
using Pivran.UI.Lesson;

namespace Pivran.Tests.Content;

public sealed class ActivityListTests : ContentTest
{
    readonly List<EventChannel> heard;

    public ActivityListTests()
    {
        heard = stage.Hear<EventChannel>();
        Languages.Select("en");
    }

    [Fact]
    public void A_lesson_opens_at_its_current_activity_and_the_later_ones_are_locked()
    {
        Open(current: 2, lessonNumber: 3);
        Assert.Equal("Lesson 3", stage.Shown("Title").Require<Text>().Value);
        Assert.Equal("3. Feed the shark", Card(2).Find("Name")!.Require<Text>().Value);

        // Card 3 lies beyond the current index 2. Checking for silence before the next tap proves
        // that the single event found later stems from card 2.
        stage.Tap(Card(3));
        Assert.Empty(heard);
        stage.Tap(Card(2));

        Assert.Equal(TypeEvent.SelectItemInListActiviy, Assert.Single(heard).TypeEvent);
        Assert.True(heard[0].Data is DataGameItem { Index: 2, IsActivityInStory: false });
        stage.ExpectNoErrors();
    }

    [Fact]
    public void A_story_shows_its_title_over_nameless_cards_and_can_be_closed()
    {
        // With -1 the story title replaces "Lesson n", and even a game that has a display name
        // gets an empty one.
        Open(current: 0, lessonNumber: -1);
        Assert.Equal("The Cat's Flying Hat", stage.Shown("Title").Require<Text>().Value);
        Assert.Equal("", Card(0).Find("Name")!.Require<Text>().Value);

        stage.Tap("CloseButton");
        Settle();

        Assert.Equal(TypeEvent.CloseListActivity, Assert.Single(heard).TypeEvent);
        Assert.False(PopupHelper.Instance.HasActivePopup());
    }

    static SceneObject Card(int index) => World.Find<RecycledList>()!.ViewOf(index)!.Owner.Find("Card")!;

    void Open(int current, int lessonNumber)
    {
        Config.CourseInstallConfig.StoryThumbBaseURL = server.Url("");
        server.Put("cover.svg", File.ReadAllBytes(Path.Combine(TestServer.Repository, "library/backdrops/meadow.svg")));
        var game = new ActivityItem { activityNameDisplay = "Feed the shark", type = 1 };
        var story = new ActivityItem { storyName = "The Cat's Flying Hat", storyThumb = "cover.svg", type = 2, storyDataJson = "{}" };
        new CreateListActivityHandle().Create(
            new() { currentIndex = current, activities = [game, game, game, story, game] }, "The Cat's Flying Hat", lessonNumber);
        stage.Advance(1);
    }
}
