using Pivran.Course;
using Pivran.Data.Models.ORM;
using Pivran.Manager.Home.Story;
using Pivran.Support;
using Pivran.UI.Lesson;
using static Pivran.Config.StaticStorage;

namespace Pivran.Tests.Home;

public sealed class HomeStoryStateTests : StoryHomeTest
{
    [Theory]
    [InlineData("LessonsTab", StateName.HomeLesson, "tap")]
    [InlineData("StoriesTab", StateName.HomeStory, "tap")]
    public void A_tap_asks_for_its_destination_and_without_one_the_home_and_its_music_go_on(
        string button, StateName destination, string sound)
    {
        User.UserData.User.BgMusicVisible = true;
        Open(Many(4));
        var requests = stage.Hear<StateChannel>();

        stage.Tap(button);
        stage.Advance(1);

        Assert.Equal(destination, Assert.Single(requests).StateName);
        stage.ExpectSound(sound);
        Assert.True(SoundManager.Instance.isMusicPlaying());
        Assert.True(stage.CanTap(Book(0)));
        stage.ExpectNoErrors();
    }

    [Fact]
    public void The_first_entry_waits_for_the_transition_of_the_screen_before()
    {
        stage.Insert(Many(4));
        Transition.Behind(() => Wait.Seconds(1), CancellationToken.None).Forget();

        Go(StateName.HomeStory);
        stage.Until(() => Home is not null);
        Settle();

        Assert.True(stage.CanTap(Book(0)));
        stage.ExpectNoErrors();
    }

    [Fact]
    public void The_profile_button_follows_the_child_and_asks_the_host_for_the_list()
    {
        Open(Many(1));

        stage.HostSends("update_profile", new { id = ScriptedHost.ProfileId, name = "ánh <b>", avatar_path = "stage-1" });
        stage.Advance(0.1);
        stage.Tap("Profile");

        Assert.Equal(("ánh <b>", "Á"), (stage.Shown("ChildName").Require<Text>().PlainValue, TextOf("Initial")));
        Assert.NotNull(stage.Shown("Portrait").Require<Image>().Sprite);
        Assert.Single(stage.Host.Payloads("open_list_profile"));
    }

    [Fact]
    public void A_portrait_that_has_not_come_is_asked_for_again_at_the_next_visit()
    {
        using var server = TestServer.Empty();
        Open(Many(1));
        stage.HostSends("update_profile", new { id = ScriptedHost.ProfileId, name = "An", avatar_path = server.Url("an.svg") });
        stage.Advance(30);
        Assert.Null(World.Find("Portrait"));

        server.Put("an.svg", "<svg xmlns='http://www.w3.org/2000/svg' width='9' height='9'/>"u8.ToArray());
        Leave();
        Go(StateName.HomeStory);

        stage.Until(() => World.Find("Portrait") is not null);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_popup_that_is_open_or_still_loads_does_not_follow_the_child_to_the_next_screen(float secondsBefore)
    {
        Open(Many(1));
        PopupHelper.Instance.ShowPopup<PopupLookBack>();
        stage.Step();
        stage.Advance(secondsBefore);

        Leave();
        stage.Advance(2);

        Assert.False(PopupHelper.Instance.IsBusy());
        Assert.Null(World.Find<PopupLookBack>());
        stage.ExpectNoErrors();
    }

    [Fact]
    public void Another_child_gets_the_first_page_with_their_own_marks()
    {
        Open([.. Many(30), new StoryProgress { storyId = 1, profileId = 4, isListening = true }]);
        ScrollToEnd();

        Leave();
        User.UserData.Profile.Id = 4;
        World.Find<ProfileManager>()!.HandleProfileChange(ScriptedHost.ProfileId, 4, "", "");
        Enter();

        Assert.Equal(Enumerable.Range(2, 20), Shelved);
        Assert.Equal(0, Shelves.ScrollPosition);
    }

    [Theory]
    [InlineData(10)]
    [InlineData(70)]
    public void A_story_that_was_read_moves_to_the_end_and_a_new_favourite_keeps_its_place(int count)
    {
        Open(Many(count));
        stage.Wheel(Middle, 30);
        stage.Advance(1);

        Leave();
        stage.Insert(new StoryProgress { storyId = 2, profileId = ScriptedHost.ProfileId, isListening = true });
        (Stories.GetById("1")!.IsFavourite, Stories.GetById("2")!.IsCompleted) = (true, true);
        Stories.NotifyDataChanged("1");
        Stories.NotifyDataChanged("2");
        Enter();
        ScrollToEnd();

        Assert.Equal([1, .. Enumerable.Range(3, count - 2), 2], Shelved);
        Assert.True(Book(count - 1).Find("TagCompleted")!.ActiveSelf);
    }

    [Theory]
    [InlineData(1, 95)]
    [InlineData(25, 0)]
    public void No_story_goes_missing_however_many_were_read_now_and_before(int readNow, int readBefore)
    {
        static StoryProgress Read(int id) => new() { storyId = id, profileId = ScriptedHost.ProfileId, isListening = true };

        Open([.. Many(100), .. Enumerable.Range(101 - readBefore, readBefore).Select(Read)]);
        stage.Wheel(Middle, 30);
        stage.Advance(1);
        Assert.InRange(Shelved.Length, 40, 80);

        Leave();
        foreach (var id in Enumerable.Range(1, readNow))
        {
            stage.Insert(Read(id));
            Stories.GetById($"{id}")!.IsCompleted = true;
            Stories.NotifyDataChanged($"{id}");
        }

        Enter();
        ScrollToEnd();

        Assert.Equal(Enumerable.Range(1, 100), Shelved.Order());
    }

    [Fact]
    public void A_first_page_that_fails_opens_the_curtain_and_can_be_tried_again()
    {
        stage.Insert(Many(3));
        stage.Database.Execute("ALTER TABLE Story RENAME TO Mislaid");
        Enter();
        Assert.Empty(Shelved);

        stage.Database.Execute("ALTER TABLE Mislaid RENAME TO Story");
        stage.Tap("AgainButton");
        Settle();

        Assert.Equal([1, 2, 3], Shelved);
    }

    [Fact]
    public void A_page_that_was_on_its_way_when_the_child_left_comes_after_the_return()
    {
        Open(Many(50));
        stage.Wheel(Middle, 30);
        stage.Until(() => Shelved.Contains(0));

        Leave();
        Enter();
        Assert.Equal(Enumerable.Range(1, 20), Shelved.Take(20));
        ScrollToEnd();

        Assert.Equal(Enumerable.Range(1, 50), Shelved);
        stage.ExpectNoErrors();
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void Leaving_during_the_first_entry_opens_the_curtain_and_the_next_entry_fills_the_grid(bool late, bool backAtOnce)
    {
        stage.Insert(Many(5));
        Go(StateName.HomeStory);
        if (late)
            stage.Until(() => stage.Logged.Any(entry => entry.Text.Contains("StoryState profileId")));

        Leave();
        if (!backAtOnce)
        {
            Settle();
            Assert.Null(World.Find<StoryScreenController>());
        }

        Go(StateName.HomeStory);
        stage.Until(() => Home is not null);
        Settle();

        Assert.Equal([1, 2, 3, 4, 5], Shelved);
        Assert.True(stage.CanTap(Book(0)));
        stage.ExpectNoErrors();
    }

    [Theory]
    [InlineData(2, null, "2", null)]
    [InlineData(null, 3, "3", null)]
    [InlineData(99, 3, null, null)]
    [InlineData(0, 3, null, 3)]
    public void A_story_that_a_link_left_pending_is_opened_once(int? id, int? sharedId, string? opened, int? stillPending)
    {
        (DeepLinkStorage.StoryId, DeepLinkStorage.ShareStoryId) = (id, sharedId);
        var requests = stage.Hear<StateChannel>();

        Open(Many(3));
        Enter();

        var story = (DataStory?)requests.SingleOrDefault(request => request.StateName == StateName.StoryDetail).Data;
        Assert.Equal((opened, stillPending), (story?.Id, DeepLinkStorage.ShareStoryId));
    }

    [Fact]
    public void A_link_opens_the_very_story_that_the_lists_show()
    {
        Open(Many(3));
        Leave();
        DeepLinkStorage.StoryId = 2;
        var requests = stage.Hear<StateChannel>();
        Enter();

        var opened = requests.Single(request => request.StateName == StateName.StoryDetail).Data;
        Assert.Same(World.Find<CourseDependency>()!.CourseDataManager.StoryRepository.GetById("2"), opened);
    }
}
