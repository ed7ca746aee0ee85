using Pivran.Config;
using Pivran.Course;
using Pivran.Desktop;
using Pivran.Event;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Manager;
using Pivran.Manager.Story.Shared;
using Pivran.Server;
using Pivran.Service.Helper;
using Pivran.UI.Lesson;
using Pivran.User;
using PivranBase.Observer;

namespace Pivran.Sessions.Tests;

public sealed class PlayingTests : StoryTest
{
    const string Close = "CanvasGamePlay/CloseButton", CloseList = "PopupIntroduction/CloseButton";

    [Fact]
    public void Play_runs_the_games_one_after_another_and_the_last_task_brings_the_cup()
    {
        var story = ReachPlay();
        SyncStoryHelper.Instance.CompleteSpeaking(story.Id);
        stage.TapWhenThere("PlayButton");

        var shark = ExpectGame("FeedTheShark");
        stage.PlayAtRandom(shark, until: () => shark.IsDestroyed);
        var talk = ExpectGame("OpenQuestion");
        Assert.True(Input.MultiTouch);
        stage.PlayAtRandom(talk, until: () => talk.IsDestroyed);
        stage.ExpectAppState(StateName.StoryDetail);

        stage.Shown("CupView");
        Assert.True(SyncStoryHelper.Instance.IsLessonCompleted(story.Id));
        Assert.Equal(["1003 0 2", "1001 1 2"],
            Events("qz_learn_activity_start", "game_id", "activity_order", "total_activities"));
        Assert.Equal(["1003 100 205", "1001 100 205"], Events("qz_learn_activity", "game_id", "completed", "course_id"));
        Assert.Equal(["play free 2 2 1"],
            Events("qz_learn_stories_task_v2", "task", "free_or_paid", "total", "finished", "is_completed"));
        ArriveAtShelves();
        stage.ExpectNoErrors();
    }

    [Fact]
    public void The_journey_opens_book_and_games_by_itself_and_waits_when_the_child_leaves_the_list()
    {
        StoryConfig.SetStoryNewTransection(true);
        Preferences.Delete(ReaderTooltipKey(Family.Child));
        Download(WithGames);
        ReadToTheEnd();

        ExpectGame("FeedTheShark");
        stage.Tap(Close);
        stage.TapWhenThere(CloseList);
        stage.Advance(15);

        stage.Tap("PlayIsland");
        ExpectGame("FeedTheShark");
        stage.ExpectNoErrors();
    }

    [Fact]
    public void Leaving_the_list_of_activities_reports_no_view_of_the_closed_game()
    {
        ReachPlay();
        stage.TapWhenThere("PlayButton");
        ExpectGame("FeedTheShark");
        stage.Tap(Close);
        stage.TapWhenThere(CloseList);
        stage.Until(() => stage.CanTap("PlayButton"));

        Assert.Equal(["tarnel_screen_lesson_game_play", "tarnel_popup_introduction", "tarnel_screen_story_detail"],
            program.Payloads("tarnel_screen_view").Select(view => $"{view["screen_key"]}").TakeLast(3));
    }

    [Fact]
    public void A_list_of_activities_that_cannot_be_loaded_says_so_and_leads_back_to_the_story()
    {
        ReachPlay();
        stage.TapWhenThere("PlayButton");
        ExpectGame("FeedTheShark");
        Damage("PopupIntroduction");

        stage.Tap(Close);

        ExpectMessage(OpenFailure.Other);
        Assert.Equal(StateName.StoryDetail, State);
        stage.Until(() => stage.CanTap("PlayButton"));
    }

    [Fact]
    public void Closing_a_game_at_any_moment_leads_to_the_list_and_leaves_nothing_sounding()
    {
        ReachPlay();
        stage.TapWhenThere("PlayButton");
        var heard = stage.Hear<EventChannel>();
        foreach (var seconds in new[] { 0, 0.2, 0.7, 1.5, 3, 6, 12 })
        {
            var game = ExpectGame("FeedTheShark");
            stage.Advance(seconds);
            stage.Tap(Close);
            stage.Until(() => stage.CanTap(CloseList));
            stage.Advance(0.5);
            Assert.Empty(Sounding);
            stage.Sounds.Clear();
            heard.Clear();
            stage.Advance(15);

            Assert.Empty(stage.Sounds);
            Assert.Empty(heard);
            Assert.True(game.IsDestroyed && Input.MultiTouch);
            stage.Tap(World.FindAll<ItemGame>().Single(card => card.Index == 0).Owner.Find("Card")!);
        }

        Assert.All(Events("qz_learn_activity", "completed"), completed => Assert.Equal("0", completed));
        stage.ExpectNoErrors();
    }

    [Fact]
    public void A_game_keeps_its_pictures_when_an_earlier_start_of_its_activity_was_given_up()
    {
        var story = ReachPlay();
        var activity = DataRepositoryHelper.Instance.GetActivitiesByStoryId(int.Parse(story.Id)).activities[0];
        var loader = new ActivityLoader(GameConfigSO.Gather(), World.Find<Camera>()!, ActivityFolders.OfStories);
        using var visit = new CancellationTokenSource();

        var givenUp = loader.Start(activity, visit.Token);
        var start = loader.Start(activity, CancellationToken.None);
        visit.Cancel();
        stage.Until(() => givenUp.IsCompleted && start.IsCompleted);

        Assert.True(givenUp.IsCanceled);
        var words = Directory.GetFiles(StaticStorage.StoryDownload.Words).Select(AssetBundleHelper.Instance.OpenedBundle);
        Assert.Contains(words, bundle => bundle is not null);
        GameCleanup.Close(stage.Await(start));
        Assert.All(words, Assert.Null);
    }

    [Fact]
    public void Leaving_the_list_reports_how_far_the_child_has_come_and_the_next_visit_begins_there()
    {
        ReachPlay();
        stage.TapWhenThere("PlayButton");
        ExpectGame("FeedTheShark");
        GameEnd.Announce(celebrate: false);
        ExpectGame("OpenQuestion");
        stage.Tap(Close);
        stage.TapWhenThere(CloseList);

        Assert.Equal(["1 2 50 0"], Events("qz_learn_stories_task_v2", "finished", "total", "completed", "is_completed"));
        stage.TapWhenThere("PlayButton");
        ExpectGame("OpenQuestion");
        Assert.Equal(["1003", "1001", "1001"], Events("qz_learn_activity_start", "game_id"));
    }

    [Fact]
    public void A_game_ends_once_however_often_it_says_so_and_counts_even_if_the_child_leaves_in_the_celebration()
    {
        ReachPlay();
        stage.TapWhenThere("PlayButton");
        ExpectGame("FeedTheShark");
        GameEnd.Announce(celebrate: true);
        stage.Advance(0.5);
        ObserverManager.TriggerEvent(new EventChannel(TypeEvent.CloseGame));
        stage.TapWhenThere(CloseList);
        stage.TapWhenThere("PlayButton");
        ExpectGame("OpenQuestion");

        stage.Until(() =>
        {
            GameEnd.Announce(celebrate: true);
            return State == StateName.StoryDetail;
        });

        Assert.Equal(["1003 100", "1001 100"], Events("qz_learn_activity", "game_id", "completed"));
        Assert.Equal("1", Events("qz_learn_stories_task_v2", "is_completed")[^1]);
        stage.ExpectLogged("EndGame event received while already handling EndGame");
    }

    [Fact]
    public void After_an_update_has_put_a_finished_game_last_playing_is_done_with_the_one_that_was_missing()
    {
        var story = ReachPlay();
        var last = DataRepositoryHelper.Instance.GetActivitiesByStoryId(int.Parse(story.Id)).activities[^1].id;
        SyncStoryHelper.Instance.CompleteActivity(story.Id, last);

        stage.TapWhenThere("PlayButton");
        ExpectGame("FeedTheShark");
        GameEnd.Announce(celebrate: false);

        Assert.True(SyncStoryHelper.Instance.IsPracticingCompleted(story.Id));
    }

    [Fact]
    public void The_reading_challenge_keeps_its_own_progress_and_its_own_place_in_the_games()
    {
        var story = ReachPlay();
        var first = DataRepositoryHelper.Instance.GetActivitiesByStoryId(int.Parse(story.Id)).activities[0].id;
        SyncStoryHelper.Instance.CompleteActivity(story.Id, first);
        ReadingChallengeStoryHelper.Instance.CompleteListening(story.Id);
        ObserverManager.TriggerEvent(new StateChannel(
            StateName.StoryDetail, StateStatus.Start, new DataStoryForChallenge(story, StateName.ReadingChallenge)));

        stage.TapWhenThere("PlayButton");
        foreach (var game in new[] { "FeedTheShark", "OpenQuestion" })
        {
            ExpectGame(game);
            GameEnd.Announce(celebrate: false);
        }

        Assert.True(ReadingChallengeStoryHelper.Instance.IsPracticingCompleted(story.Id));
        Assert.False(SyncStoryHelper.Instance.IsPracticingCompleted(story.Id));
        Assert.Equal(["207", "207"], Events("qz_learn_activity", "course_id"));
        Assert.Single(World.FindAll<BaseStoryDetailScreenController>(includeInactive: true));
    }

    [Theory]
    [InlineData("no words")]
    [InlineData("no activities")]
    [InlineData("damaged words")]
    public void A_game_whose_files_have_gone_leads_back_with_a_message_and_plays_after_a_new_download(string damage)
    {
        ReachPlay();
        if (damage == "damaged words")
            Array.ForEach(Directory.GetFiles(StaticStorage.StoryDownload.Words), Spoil);
        else
            Files.Delete(damage == "no words" ? StaticStorage.StoryDownload.Words : StaticStorage.StoryDownload.Activitys);

        stage.TapWhenThere("PlayButton");
        ExpectMessage(OpenFailure.DamagedDownload);

        Assert.Null(World.Find("FeedTheShark"));
        Assert.Empty(Events("qz_learn_activity"));
        stage.Tap("DownloadButton");
        stage.TapWhenThere("PlayButton");
        ExpectGame("FeedTheShark");
    }

    [Fact]
    public void A_game_that_finds_no_room_on_the_disk_keeps_its_download()
    {
        ReachPlay();
        KeepFromUnpacking(StaticStorage.StoryDownload.ZipActivitys, StaticStorage.StoryDownload.ExtractActivitys);
        stage.TapWhenThere("PlayButton");
        ExpectMessageOfFullDisk(OpenFailure.GameNotAvailable);
        Assert.False(stage.CanTap("DownloadButton"));

        Files.Delete(StaticStorage.StoryDownload.ExtractActivitys);
        stage.TapWhenThere("PlayButton");
        ExpectGame("FeedTheShark");
    }

    [Fact]
    public void On_the_journey_a_book_that_could_not_be_stored_has_no_tick_until_it_is()
    {
        StoryConfig.SetStoryNewTransection(true);
        var story = Download(WithGames);
        Refuse("StoryProgress");
        ReadToTheEnd();
        stage.Until(() => stage.CanTap("ReadIsland"));
        Assert.False(stage.CanTap("PlayIsland") || World.Find("ReadIsland")!.Find("Tick")!.ActiveSelf);

        StopRefusing();
        ProgressWriter.TryAgain();
        ExpectGame("FeedTheShark");
        Assert.True(SyncStoryHelper.Instance.IsListeningCompleted(story.Id));
    }

    [Fact]
    public void A_story_that_is_opened_again_can_be_played_as_soon_as_its_reading_is_stored()
    {
        Download(WithGames);
        Refuse("StoryProgress");
        stage.TapWhenThere("ReadButton");
        ReadToTheEnd();
        stage.TapWhenThere("BackButton");
        ArriveAtShelves();
        OpenDetail(WithGames);
        stage.Until(() => stage.CanTap("ReadButton"));
        Assert.False(stage.CanTap("PlayButton"));

        StopRefusing();
        stage.Until(() => stage.CanTap("PlayButton"), seconds: 150);
    }

    [Fact]
    public void A_last_task_that_is_stored_late_still_brings_the_cup()
    {
        var story = Download(WithGames);
        SyncStoryHelper.Instance.CompletePracticing(story.Id);
        SyncStoryHelper.Instance.CompleteSpeaking(story.Id);
        Refuse("StoryProgress");
        stage.TapWhenThere("ReadButton");
        ReadToTheEnd();
        stage.Until(() => stage.CanTap("ReadButton"));
        Assert.Null(World.Find("CupView"));

        // Without another tap, and without a notice that has become untrue.
        StopRefusing();
        stage.Until(() => World.Find("CupView") is not null, seconds: 150);
        Assert.Null(World.Find<PopupNetworkError>());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_could_not_be_stored_is_tried_again_when_the_window_closes(bool onAnotherChild)
    {
        var story = Download(WithGames);
        Refuse("StoryProgress");
        stage.TapWhenThere("ReadButton");
        ReadToTheEnd();
        if (onAnotherChild)
        {
            program.Host.Choose(Family.Children[1]);
            stage.Until(() => UserData.ProfileID == Family.Child.Id && State == StateName.HomeStory);
        }

        StopRefusing();

        var database = stage.Database.WorkingPath;
        Runtime.Quit();

        using var closed = new SQLite.SQLiteConnection(database);
        Assert.Equal([1], closed.QueryScalars<int>("SELECT profileId FROM StoryProgress WHERE isListening AND storyId = ?", story.Id));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_game_that_cannot_be_fetched_leads_back_with_a_message_and_the_story_can_still_be_read(bool onJourney)
    {
        StoryConfig.SetStoryNewTransection(onJourney);
        program.Server.Faults.Add(new(MediaLayout.Games) { Status = 404 });
        foreach (var game in new[] { 1001, 1003 })
            DataRepositoryHelper.Instance.UpdateGameDataDownloadStatus(game, false);
        ReachPlay();

        if (!onJourney)
            stage.TapWhenThere("PlayButton");
        ExpectMessage(OpenFailure.GameNotAvailable);
        stage.Advance(15);

        Assert.True(stage.CanTap(onJourney ? "ReadIsland" : "ReadButton"));
        program.Server.Faults.Clear();
        stage.Tap(onJourney ? "PlayIsland" : "PlayButton");
        ExpectGame("FeedTheShark");
    }
}
