using Pivran.Config;
using Pivran.Course;
using Pivran.Desktop;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Manager.Home;
using Pivran.Manager.Home.Search;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Home.Video;
using Pivran.Server;
using Pivran.Service.Helper;
using Pivran.Support;
using Pivran.Support.Tooltips;
using Pivran.UI.Lesson;
using PivranBase.Observer;

namespace Pivran.Sessions.Tests;

/// <summary>The second layout, with a course that is large enough to fill every row and several pages.</summary>
public sealed class FeedTests() : StoryTest(Enlarge, classic: false)
{
    const int Stories = 60, BuddyStories = 12, Films = 35, Quizzes = 3, LevelB = 5;
    const string ForYouTiles = "ForYouSection/Walk/Tiles";

    static readonly Vector2 OnBooks = new(1100, 620);

    RecycledList Feed => List("Feed");

    [Fact]
    public void Rows_move_sideways_and_the_page_up_and_down_by_finger_and_wheel()
    {
        var row = List(ForYouTiles);
        Assert.Equal("Story 0", TooltipTarget.GetTarget("home_first_story")?.Owner.Name);
        stage.Drag(OnBooks, OnBooks + new Vector2(-600, 30));
        stage.Advance(4);
        Assert.True(row.ScrollPosition > 600 && Feed.ScrollPosition < 0.1f);
        Assert.Null(TooltipTarget.GetTarget("home_first_story"));

        var dragged = row.ScrollPosition;
        InputQueue.Wheel(OnBooks, new(-1, 0));
        stage.Advance(1);
        Assert.True(row.ScrollPosition < dragged && Feed.ScrollPosition < 0.1f);

        var place = row.ScrollPosition;
        stage.Drag(OnBooks, OnBooks + new Vector2(30, 400));
        stage.Advance(3);
        Assert.True(stage.CanTap("Topic 0"));
        stage.Wheel(OnBooks, -20);
        stage.Advance(1);
        Assert.Equal(0, Feed.ScrollPosition, tolerance: 0.1f);
        Assert.Equal(place, List(ForYouTiles).ScrollPosition, tolerance: 0.1f);
        Assert.Equal(StateName.HomeStoryV2, State);
        stage.ExpectNoErrors();
    }

    [Fact]
    public void See_all_pages_through_everything_and_a_story_leads_back_to_the_same_place()
    {
        OpenSeeMore(ForYouTiles, "See More 10");
        Assert.Equal(20, Items<DataStory>().Count);
        ScrollToTheEnd("Books");
        Assert.Equal(Stories, Items<DataStory>().DistinctBy(story => story.Id).Count());
        Assert.Equal(Stories, Items<DataStory>().Count);

        var place = List("Books").ScrollPosition;
        stage.Tap("Cell 56/Book1");
        stage.UtcNow += TimeSpan.FromDays(1);
        stage.TapWhenThere("StoryDetailScreenCanvas/BackButton");
        stage.Until(() => State == StateName.HomeStoryV2 && stage.CanTap("Cell 56/Book1"));
        Assert.Equal(place, List("Books").ScrollPosition);

        // The way back lies where the feed has the child's picture, which the second half of a double tap must not press.
        var back = stage.PointOf("BackButton");
        stage.Tap(back);
        stage.Tap(back);
        stage.Until(() => stage.CanTap("See More 10"));
        Assert.Empty(program.Payloads("open_list_profile"));
        Assert.Null(World.Find<SeeAllScreen>());
        stage.ExpectNoErrors();
    }

    [Fact]
    public void A_list_goes_on_without_a_gap_after_a_story_was_read_and_after_a_page_could_not_be()
    {
        OpenSeeMore(ForYouTiles, "See More 10");
        foreach (var story in Items<DataStory>().Take(3))
        {
            SyncStoryHelper.Instance.CompleteListening(story.Id);
            story.IsCompleted = true;
        }

        var database = DatabaseHelper.Instance.SQLManager;
        database.Execute("ALTER TABLE Story RENAME TO Mislaid");
        stage.Wheel(OnBooks, 20);
        stage.Advance(1);
        database.Execute("ALTER TABLE Mislaid RENAME TO Story");
        stage.Advance(3);
        stage.Wheel(OnBooks, -6);
        stage.Advance(1);
        ScrollToTheEnd("Books");

        Assert.Equal(Stories, Items<DataStory>().Count);
        Assert.Equal(Stories, Items<DataStory>().DistinctBy(story => story.Id).Count());
    }

    [Fact]
    public void A_list_that_cannot_be_read_does_not_say_that_nothing_was_found()
    {
        var database = DatabaseHelper.Instance.SQLManager;
        database.Execute("ALTER TABLE Story RENAME TO Mislaid");
        List(ForYouTiles).NormalizedPosition = 1;
        stage.TapWhenThere("See More 10");
        stage.Until(() => stage.CanTap("AgainButton"));
        Assert.False(World.Find("NothingFound") is { ActiveInHierarchy: true });

        database.Execute("ALTER TABLE Mislaid RENAME TO Story");
        stage.Tap("AgainButton");
        stage.Until(() => Items<DataStory>().Count == 20);
    }

    [Fact]
    public void Typing_narrows_a_list_once_it_pauses_and_going_back_drops_a_search_that_is_still_waiting()
    {
        OpenSeeMore(ForYouTiles, "See More 10");
        stage.Tap("SearchButton");
        stage.Type("Tale 4");
        stage.Advance(0.3);
        stage.Type("2");
        stage.Advance(0.3);
        Assert.Equal(20, Items<DataStory>().Count);
        stage.Advance(0.4);
        Assert.Equal(["Tale 42"], Items<DataStory>().Select(story => story.Title));

        stage.Type("%'");
        stage.Advance(1);
        stage.Shown("NothingFound");

        stage.Type("x");
        stage.Tap("BackButtonSearch");
        stage.Advance(1);
        Assert.Equal(20, Items<DataStory>().Count);
        stage.ExpectNoErrors();
    }

    [Fact]
    public void A_level_swaps_the_feed_for_a_paged_grid_until_all_levels_are_chosen_again()
    {
        stage.Tap("LevelMenu");
        stage.Until(() => PopupHelper.Instance.GetCurrentPopup() is StoryLevelSelectionPopupV2);
        PopupHelper.Instance.CloseCurrentPopup();
        ChooseLevel(LevelB);
        Assert.False(stage.CanTap("Story 0"));
        Assert.Equal("B", stage.Shown("Caption").Require<Text>().Value);
        ScrollToTheEnd("Books");
        Assert.Equal(Stories / 2, Items<DataStory>().Count(story => story.Level == StoryLevel.B));
        Assert.Equal(Stories / 2, Items<DataStory>().Count);

        ChooseLevel((int)StoryLevel.N);
        stage.Shown("NoStoriesOfLevel");
        ChooseLevel((int)StoryLevel.All);
        Assert.True(stage.CanTap("Story 0"));
        stage.ExpectNoErrors();
    }

    [Fact]
    public void Of_two_levels_that_are_touched_together_the_last_fills_the_grid()
    {
        World.Find<CourseStoryScreenController>()!.OnLevelSelected(new() { Level = LevelB - 1 });
        ChooseLevel(LevelB);

        Assert.Equal("B", stage.Shown("Caption").Require<Text>().Value);
        Assert.Equal(Enumerable.Repeat(StoryLevel.B, 20), Items<DataStory>().Select(story => story.Level));
    }

    [Fact]
    public void A_chosen_level_leaves_only_its_own_stories_in_a_topics_list()
    {
        ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.ViewTopicStoryList, Section("TopicStory")[0]));
        stage.Until(() => stage.CanTap("BackButton") && Items<DataStory>().Count > 0);
        World.Find<HomeTopicStoryScreenController>()!.OnLevelSelected(new() { Level = LevelB });
        stage.Advance(0.5);
        ScrollToTheEnd("Books");

        Assert.Equal(Enumerable.Repeat(StoryLevel.B, Stories / 3), Items<DataStory>().Select(story => story.Level));
    }

    [Fact]
    public void A_link_opens_its_story_also_while_a_list_is_open()
    {
        OpenSeeMore(ForYouTiles, "See More 10");
        StaticStorage.DeepLinkStorage.StoryId = 7;
        ObserverManager.TriggerEvent(new StateChannel(StateName.DeepLinkNavigation, StateStatus.Start));
        stage.Until(() => State == StateName.StoryDetail, seconds: 2);
        stage.TapWhenThere("StoryDetailScreenCanvas/BackButton");
        ArriveAtShelves();
        Assert.Null(World.Find<SeeAllScreen>());
    }

    [Fact]
    public void Only_topics_with_stories_are_offered_and_two_taps_open_one_list()
    {
        Assert.Equal(["Animals", "Food"], Section("TopicStory").Select(topic => topic.Title));
        Feed.NormalizedPosition = 1;
        stage.Step();
        var food = Section("TopicStory")[1];
        ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.ViewTopicStoryList, food));
        stage.Tap(stage.PointOf("Topic 1"));
        stage.Advance(1);

        Assert.Single(World.FindAll<SeeAllScreen>());
        Assert.Equal("Food", stage.Shown("Heading/TitleText").Require<Text>().Value);
        ScrollToTheEnd("Books");
        Assert.Equal(Stories / 3, Items<DataStory>().Count);
        stage.ExpectNoErrors();
    }

    [Fact]
    public void A_topics_picture_that_has_not_come_is_asked_for_again_when_the_child_comes_back()
    {
        program.Server.Faults.Add(new("game-category") { Status = 404 });
        Feed.NormalizedPosition = 1;
        stage.Step();
        stage.Until(() => !PendingWork.Any);
        Assert.Null(Picture());

        program.Server.Faults.Clear();
        stage.Tap("VideosTab");
        stage.TapWhenThere("StoriesTab");
        ArriveAtShelves();

        stage.Until(() => Picture() is not null, seconds: 10);

        static Sprite? Picture() => World.Find("Topic 0")!.Find("ThumbnailImage")!.Require<Image>().Sprite;
    }

    [Fact]
    public void The_AI_buddy_has_a_row_and_a_list_of_its_own()
    {
        Feed.ScrollPosition = 400;
        OpenSeeMore("AIBuddySection/Walk/Tiles", "See More 10");
        Assert.Equal(Enumerable.Repeat(StoryType.AI, BuddyStories), Items<DataStory>().Select(story => story.StoryType));
    }

    [Fact]
    public void Another_child_closes_the_open_list_also_when_the_change_was_made_in_the_other_layout()
    {
        OpenSeeMore(ForYouTiles, "See More 10");
        program.Host.Turn(FamilySwitch.Classic, true);
        ArriveAtShelves();
        stage.Tap("VideosTab");
        stage.ExpectAppState(StateName.HomeVideo);
        stage.TapWhenThere("StoriesTab");
        program.Host.Choose(Family.Children[1]);
        stage.ExpectAppState(StateName.CheckUpdateData);
        ArriveAtShelves();

        program.Host.Turn(FamilySwitch.Classic, false);
        ArriveAtShelves();
        stage.Advance(1);
        Assert.Null(World.Find<SeeAllScreen>());
        Assert.Equal($"For {Family.Children[1].Name}", stage.Shown("ForYouSection/Walk/Sign/Title").Require<Text>().Value);

        program.Host.Keep(Family.Child with { Name = "<b>{Bo}" });
        stage.Advance(1);
        Assert.Equal("For <b>{Bo}", stage.Shown("ForYouSection/Walk/Sign/Title").Require<Text>().Value);
        stage.ExpectNoErrors();
    }

    [Fact]
    public void A_story_that_was_read_from_the_feed_is_marked_in_its_place_and_makes_room_on_the_next_day()
    {
        var story = stage.Shown("Story 1").Require<RowCellViewStory>().Data!;
        stage.Tap("Story 1");
        stage.TapWhenThere("DownloadButton");
        stage.Until(() => story.IsDownloaded);
        stage.TapWhenThere("ReadButton");
        ReadToTheEnd();
        stage.TapWhenThere("StoryDetailScreenCanvas/BackButton");
        ArriveAtShelves();
        stage.Shown("Story 1/Look/TagCompleted");

        stage.UtcNow += TimeSpan.FromDays(1);
        stage.Tap("AudioBooksTab");
        stage.ExpectAppState(StateName.HomeAudioBook);
        stage.TapWhenThere("StoriesTab");
        stage.Until(() => stage.Shown("Story 1").Require<RowCellViewStory>().Data!.Id != story.Id);
    }

    [Fact]
    public void A_list_that_cannot_be_loaded_says_so_and_one_that_comes_too_late_stays_away()
    {
        var topic = Section("TopicStory")[0];
        ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.ViewTopicStoryList, topic));
        ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.GotoHome, TypeHome.AudioBookHome));
        stage.TapWhenThere("StoriesTab");
        ArriveAtShelves();
        Assert.Null(World.Find<SeeAllScreen>());

        Damage("HomeStoryForYouScreenCanvas");
        List(ForYouTiles).NormalizedPosition = 1;
        stage.TapWhenThere("See More 10");
        ExpectMessage(OpenFailure.Other);
        stage.Until(() => stage.CanTap("See More 10"));
    }

    [Fact]
    public void A_link_opens_its_story_once_and_an_unknown_one_is_dropped()
    {
        foreach (var (id, state) in new[] { (404, StateName.HomeStoryV2), (7, StateName.StoryDetail) })
        {
            StaticStorage.DeepLinkStorage.StoryId = id;
            ObserverManager.TriggerEvent(new StateChannel(StateName.DeepLinkNavigation, StateStatus.Start));
            stage.Advance(1);
            Assert.Equal((state, null), (State, StaticStorage.DeepLinkStorage.StoryId));
        }
    }

    [Fact]
    public void The_look_back_stands_before_the_first_story_and_opens_its_popup()
    {
        program.Host.Turn(FamilySwitch.LookBack, true);
        stage.TapWhenThere("EventItem_look_back");
        stage.Until(() => PopupHelper.Instance.GetCurrentPopup() is PopupLookBack);
        Assert.Single(Events("qz_campaign_lookback_click_icon"));
        Assert.Equal("Story 1", TooltipTarget.GetTarget("home_first_story")?.Owner.Name);
        stage.ExpectNoErrors();
    }

    [Fact]
    public void The_newest_films_stand_in_their_own_row_and_in_no_page_of_For_You()
    {
        stage.Tap("VideosTab");
        stage.Until(() => stage.CanTap("Video 0"));
        var newest = Section("NewVideo").ConvertAll(film => film.Id);
        Assert.Equal(10, newest.Count);

        OpenSeeMore("Video For You Section/Walk/Tiles", "Video See More 10");
        ScrollToTheEnd("Films");
        Assert.Equal(Films, Items<DataVideo>().Select(film => film.Id).Union(newest).Count());
        Assert.Equal(Films - 10, Items<DataVideo>().Count);
        stage.ExpectNoErrors();
    }

    [Fact]
    public void The_header_of_Life_Skills_opens_its_list_and_each_series_is_reported()
    {
        stage.Tap("VideosTab");
        stage.TapWhenThere("New Video Section/Walk/Sign");
        stage.Until(() => stage.CanTap("Cell 0/Film1"));
        Assert.Equal(Quizzes, Items<DataVideo>().OfType<DataInteractiveVideo>().Count());
        Assert.Equal(
            ["4 home_video", "3 home_video", "4 life_skills_list"],
            Events("life_skills_series_view", "series_id", "source_screen"));

        stage.Tap("Cell 0/Film2");
        Assert.Equal(["2 3"], Events("life_skills_video_select", "video_id", "series_id"));
        Assert.Equal(["2 0"], Events("qz_learn_start", "lesson_id", "total"));
    }

    static CourseContent Enlarge(CourseContent course)
    {
        var story = course.Stories.First(any => any.Name == "Hello, Zur!") with { Activity = [] };
        var film = course.Videos[0];
        return course with
        {
            Stories = [.. Enumerable.Range(1, Stories + BuddyStories).Select(id => story with
            {
                Id = id,
                Name = $"Tale {id}",
                Levels = [id <= Stories && id % 2 == 0 ? LevelB : LevelB - 1],
                Categories = [id <= Stories && id % 3 == 0 ? 2 : 1],
                StoryInfo = story.StoryInfo with { Type = id <= Stories ? StoryInfo.Static : (int)StoryType.AI },
            })],
            Videos = [.. Enumerable.Range(1, Films).Select(id => film with { Id = id, DatePublish = film.DatePublish - id })],
            InteractiveVideos = [.. Enumerable.Range(1, Quizzes).Select(id =>
                new InteractiveVideoEntry(id, $"Quiz {id}", GameId: 1, SeriesId: 3 + id % 2, "quiz") { Order = id })],
        };
    }

    static List<T> Items<T>() where T : DataContentItem => World.Find<ContentGrid<T>>()!.Items;

    static List<DataContentItem> Section(string kind) =>
        World.Find<ControllerFeed>()!.Sections.Single(section => section.SectionTypeIdentifier == kind).Items;

    RecycledList List(string name) => stage.Shown(name).Require<RecycledList>();

    void OpenSeeMore(string row, string tile)
    {
        List(row).NormalizedPosition = 1;
        stage.TapWhenThere(tile);
        stage.Until(() => stage.CanTap("BackButton"));
    }

    void ChooseLevel(int level)
    {
        World.Find<CourseStoryScreenController>()!.OnLevelSelected(new() { Level = level });
        stage.Advance(0.5);
    }

    void ScrollToTheEnd(string list)
    {
        do
        {
            stage.Wheel(OnBooks, 6);
            stage.Advance(0.6);
        }
        while (List(list).NormalizedPosition < 1);
    }
}
