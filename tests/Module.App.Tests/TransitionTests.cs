using Pivran.Config;
using Pivran.Course;
using Pivran.Support.NativeBridge.Events;
using Pivran.Support.Tutoring;
using static Pivran.Config.StaticStorage;
using static Pivran.Course.StateName;
using static Pivran.Course.StateStatus;

namespace Pivran.Tests.App;

public sealed class TransitionTests : AppTest
{
    public TransitionTests()
    {
        Start();
        stage.App.CreateHomeLessonState(null);
    }

    static AudioSource? Music => SoundManager.Instance.sourceMusic;

    [Fact]
    public void Each_request_leads_where_the_table_says_and_takes_its_data_along_only_into_content()
    {
        // For the statuses None, Start and Finish: "=" is the named state, "+" passes the data on, "-" is ignored.
        (StateName[] Names, string Row)[] table =
        [
            ([HomeStory, HomeLesson, HomeVideo, HomeAudioBook, HomeStoryV2, HomeVideoV2, AIGenStoryHome], "= = ="),
            ([HomeSearch, HomeDownloaded], "- = HomeAudioBook"),
            ([LessonPrepareData], "- =+ LessonLearning+"),
            ([LessonLearning], "- - HomeLesson"),
            ([LessonListActivity], "- =+ HomeLesson"),
            ([StoryDetail, StoryListActivity, AIGenStoryDetail], "- =+ -"),
            ([StoryLearning, VideoPlaying, AudioBookPlaying, ReadingChallenge, InteractiveVideoPlaying], "=+ =+ =+"),
            ([StateName.None, (StateName)4], "- - -"),
        ];
        var announced = stage.Hear<CourseStateChangedChannel>();
        var cases =
            from row in table
            from name in row.Names
            from cell in row.Row.Split(' ').Index()
            select (name, (StateStatus)cell.Index, cell.Item.Replace("=", $"{name}"));

        foreach (var (name, status, expected) in cases)
        {
            Request(HomeAudioBook);
            visits.Clear();
            Request(name, status, "data");

            var outcome = visits is [] ? "-" : $"{Current}{(enteredWith is null ? "" : "+")}";
            Assert.Equal((name, status, expected), (name, status, outcome));
            Assert.Equal(expected == "-" ? StateName.None : Current, announced[^1].StateName);
        }

        stage.ExpectLogged("No request leads to LessonLearning");
    }

    [Fact]
    public void The_second_layout_stands_in_for_the_story_and_video_homes()
    {
        HomeConfig.SetCurrentVersion(HomeUIVersion.V2);
        Request(HomeStory);
        Request(HomeVideo);

        Assert.Equal(["enter HomeStoryV2", "exit HomeStoryV2", "enter HomeVideoV2"], visits);
    }

    [Fact]
    public void A_state_that_the_machine_does_not_have_is_named_in_the_log_and_nothing_is_left()
    {
        var machine = new SceneObject("Another").Add<CourseFSMSystem>();
        machine.GotoState(nameof(HomeLesson), null);

        Assert.Null(machine.currentState);
        stage.ExpectLogged("There is no state HomeLesson");
    }

    [Theory]
    [InlineData(HomeSearch, 0)]
    [InlineData(StoryDetail, 1)]
    public void A_link_to_a_story_leads_to_the_story_home_and_running_content_is_told_first(StateName from, int warnings)
    {
        var cleanups = stage.Hear<DeepLinkCleanupEvent>();
        DeepLinkStorage.IsSystemInitialized = true;
        Request(from);
        stage.HostSends("open_story", new { storyId = 12 });

        Assert.Equal(HomeStory, Current);
        Assert.Equal(Enumerable.Repeat(new DeepLinkCleanupEvent(12, null), warnings), cleanups);
    }

    [Fact]
    public void The_music_starts_once_after_a_run_of_tabs_plays_on_across_them_and_stops_for_a_story()
    {
        stage.HostSends("tarnel_visible", new { visible = true });
        Request(HomeStory);
        stage.Advance(0.4);
        Request(HomeVideo);
        stage.Advance(0.4);
        Assert.Empty(stage.Sounds);

        stage.Advance(0.2);
        Request(HomeLesson);
        stage.Advance(1);
        Assert.Single(stage.Sounds);
        Assert.True(Music is { IsPlaying: true, Loop: true });

        Request(StoryDetail);
        Assert.False(Music.IsPlaying);
    }

    [Theory]
    [InlineData("tarnel_visible")]
    [InlineData("change_bg_music")]
    public void The_host_can_silence_the_music_even_as_it_is_about_to_start_and_bring_it_back(string message)
    {
        stage.HostSends("tarnel_visible", new { visible = true });
        Request(HomeStory);
        stage.HostSends(message, new { visible = false });
        stage.Advance(1);
        Assert.Empty(stage.Sounds);

        stage.HostSends(message, new { visible = true });
        stage.Advance(0.6);
        Assert.True(Music!.IsPlaying);
    }

    [Fact]
    public void The_tutoring_icon_shows_on_homes_only_and_knows_the_last_one_that_has_a_name_for_it()
    {
        var icon = stage.Hear<TutoringIconVisibilityChannel>();
        Request(HomeSearch);
        Request(AIGenStoryHome);
        Request(StoryDetail, Finish);
        Request(StoryDetail);

        Assert.Equal(
            [(true, HomeSearch), (true, AIGenStoryHome), (false, StoryDetail)],
            icon.Select(told => (told.Visible, told.StateName)));
        Assert.Equal(TutoringUtmContentType.HomeScreenSearch, TutoringHelper.UtmContentType);
    }
}
