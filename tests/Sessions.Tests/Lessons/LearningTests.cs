using Pivran.Config;
using Pivran.Course;
using Pivran.Diagnostics;
using Pivran.Event;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Server;
using Pivran.Testing;
using PivranBase.Observer;

namespace Pivran.Sessions.Tests;

public sealed class LearningTests : LessonTest
{
    [Fact]
    public void A_lesson_of_games_and_a_story_fills_step_by_step_and_unlocks_the_next()
    {
        OpenMap();
        var lesson = Map.GetLessonItemData(1)!;
        stage.Tap(Node(1));
        GamePlayer.For(stage, ExpectGame()).Play(until: () => lesson.Progress > 0);
        Assert.Equal(1 / 3f, lesson.Progress);

        stage.TapWhenThere("ReadButton");
        ReadToTheEnd();
        ExpectGame();
        Assert.Equal(2 / 3f, lesson.Progress);

        FinishGame();
        Assert.Equal(["Medal", "Padlock Hand"], [Look(1), Look(2)]);
        ExpectMap();
        stage.Advance(1.5);
        Assert.Equal(["Hand", "Padlock"], [Look(2), Look(3)]);
        Assert.Equal(["0", "1", "2"], Events("qz_learn_activity_start", "activity_order"));
        Assert.Equal(["0 100", "1 100", "2 100"], Events("qz_learn_activity", "activity_order", "completed"));
        Assert.Contains("lessons 3 3 100", Events("qz_learn", "lesson_type", "total", "finished", "completed"));
        Assert.DoesNotContain(World.Roots, root => root.Name is "CanvasGamePlay" or "StoryDetailScreenCanvas");

        // Played again, it begins at its start and offers the list after each game.
        stage.Tap(Node(1));
        FinishGame();
        Assert.Equal(StateName.LessonListActivity, State);
        Assert.Equal(3, Events("qz_learn_activity").Count);
    }

    [Fact]
    public void A_games_music_plays_on_when_the_lesson_begins_and_after_each_message_of_the_host()
    {
        OpenMap();
        stage.Tap(Node(1));
        ExpectGame();
        stage.Advance(1);
        Assert.True(SoundManager.Instance.isMusicPlaying());

        foreach (var (message, visible) in new[]
            { ("tarnel_visible", false), ("tarnel_visible", true), ("change_bg_music", false), ("change_bg_music", true) })
        {
            program.Host.Line.Send(message, new { visible });
            stage.Advance(1);
            Assert.Equal((message, message != "tarnel_visible" || visible), (message, SoundManager.Instance.isMusicPlaying()));
        }
    }

    [Fact]
    public void A_lesson_resumes_where_it_was_left_even_if_the_program_ended_during_the_celebration()
    {
        Recorder.CompleteLesson($"{FirstLessonId}");
        OpenMap();
        stage.Tap(Node(2));
        ExpectGame();
        ObserverManager.TriggerEvent(new EventChannel(TypeEvent.EndGame, new LessonEndGameData { ShowAnimationEndGame = true }));
        stage.Advance(0.5);

        program.Boot();
        OpenMap();
        Assert.Equal("Progress Hand", Look(2));
        stage.Tap(Node(2));
        LeaveGame();
        Road.ScrollPosition = 0;
        stage.Tap(Node(2));
        FinishGame();

        Assert.Equal(["1 0", "1 100"], Events("qz_learn_activity", "activity_order", "completed"));
        Assert.Equal((StateName.HomeLesson, "Medal"), (State, Look(2)));

        // The third lesson lay beyond the window's edge.
        stage.Advance(3);
        Assert.True(stage.PointOf(Node(3)).X < 960);
    }

    [Fact]
    public void An_error_at_home_is_not_blamed_on_a_lesson_that_the_host_has_ended()
    {
        OpenMap();
        stage.Tap(Node(1));
        ExpectGame();
        Assert.Equal("lesson", Monitoring.GlobalAttributes["content_type"]);

        GoHome(StateName.HomeStory);

        Assert.Empty(Monitoring.GlobalAttributes);
    }

    [Fact]
    public void The_last_lesson_of_a_stage_stays_the_current_one()
    {
        for (var lesson = 0; lesson < 8; lesson++)
            Recorder.CompleteLesson($"{FirstLessonId + lesson}");
        OpenMap();
        stage.Tap(Node(9));
        FinishGame();
        FinishGame();
        ExpectMap();

        Assert.Equal(9, Map.GetCurrentLessonIndex());
        Assert.Contains("Medal", Look(9));
    }

    [Fact]
    public void A_lesson_that_is_stored_late_moves_the_hand_on()
    {
        FinishUnstored();
        StopRefusing();
        ProgressWriter.TryAgain();

        Assert.Equal(["Medal", "Hand"], [Look(1), Look(2)]);
    }

    [Fact]
    public void A_lesson_that_is_stored_late_changes_no_lesson_of_another_stage()
    {
        FinishUnstored();
        ChooseStage(1);
        StopRefusing();
        ProgressWriter.TryAgain();
        stage.Tap("StoriesTab");
        OpenMap();

        Assert.True(Recorder.IsLessonFullyCompleted($"{FirstLessonId + 9}"));
        Assert.Equal(["Download Hand", "Padlock Download"], [Look(1), Look(2)]);
    }

    [Theory]
    [InlineData(MediaLayout.Activities)]
    [InlineData(MediaLayout.Stories)]
    [InlineData(MediaLayout.Games)]
    public void A_failed_download_says_so_and_can_be_tried_again(string missing)
    {
        OpenMap();
        program.Server.Faults.Add(new(missing) { Status = 404 });
        stage.Tap(Node(1));
        ExpectMessage(OpenFailure.LessonNotAvailable);
        Assert.Equal("Download Hand", Look(1));

        program.Server.Faults.Clear();
        stage.Tap(Node(1));
        ExpectGame();
    }

    [Fact]
    public void A_damaged_lesson_leads_back_to_the_map_where_a_tap_mends_it()
    {
        OpenMap();
        stage.Tap(Node(1));
        LeaveGame();
        Files.Delete(StaticStorage.LessonDownload.ExtractActivitys);
        foreach (var zip in Directory.GetFiles(StaticStorage.LessonDownload.ZipActivitys))
            File.WriteAllText(zip, "damaged");

        stage.Tap(Node(1));
        ExpectMessage(OpenFailure.DamagedLesson);
        ExpectMap();
        Assert.Equal("Download Hand", Look(1));

        stage.Tap(Node(1));
        ExpectGame();
    }

    [Fact]
    public void A_lesson_that_finds_no_room_on_the_disk_keeps_its_download()
    {
        OpenMap();
        stage.Tap(Node(1));
        LeaveGame();
        KeepFromUnpacking(StaticStorage.LessonDownload.ZipActivitys, StaticStorage.LessonDownload.ExtractActivitys);

        stage.Tap(Node(1));
        ExpectMessageOfFullDisk(OpenFailure.GameNotAvailable);
        ExpectMap();
        Assert.Equal("Hand", Look(1));
    }

    [Fact]
    public void A_game_that_could_not_be_stored_fills_the_lesson_as_soon_as_the_next_one_is()
    {
        OpenMap();
        var lesson = Map.GetLessonItemData(1)!;
        stage.Tap(Node(1));
        Refuse("LessonProgress");
        FinishGame();
        stage.TapWhenThere(StorageNotice);
        stage.TapWhenThere("ReadButton");
        Assert.Equal(0, lesson.Progress);

        StopRefusing();
        ReadToTheEnd();
        Assert.Equal(2 / 3f, lesson.Progress);
        Assert.True(Recorder.IsActivityCompleted($"{FirstLessonId}", 1));
    }

    [Fact]
    public void A_story_that_has_gone_from_the_device_is_fetched_before_its_lesson_opens()
    {
        OpenMap();
        stage.Tap(Node(1));
        LeaveGame();
        Files.Delete(StaticStorage.StoryDownload.Bundles);

        stage.Tap(Node(1));
        ExpectGame();

        Assert.Single(Directory.GetFiles(StaticStorage.StoryDownload.Bundles));
    }

    [Fact]
    public void A_game_that_closes_itself_counts_for_nothing_and_the_list_offers_it_again()
    {
        OpenMap();
        stage.Tap(Node(1));
        stage.ExpectAppState(StateName.LessonLearning);
        ObserverManager.TriggerEvent(new EventChannel(TypeEvent.CloseGame));

        stage.Until(() => !IsBehindTransition && stage.CanTap("PopupIntroduction/CloseButton"));
        stage.Tap(World.FindAll<UI.Lesson.ItemGame>().Single(card => card.Index == 0).Owner.Find("Card")!);
        LeaveGame();

        Assert.Equal("Hand", Look(1));
        Assert.Equal(["0 0", "0 0"], Events("qz_learn_activity", "activity_order", "completed"));
    }

    [Fact]
    public void Deleted_downloads_show_on_the_map_and_take_no_medal()
    {
        Recorder.CompleteLesson($"{FirstLessonId}");
        OpenMap();
        stage.Tap(Node(2));
        LeaveGame();

        program.Host.Line.Send("deleted_data", new { });
        stage.Until(() => Look(2) == "Download Hand");
        Assert.Equal(["Download Medal", "Padlock Download"], [Look(1), Look(3)]);
    }

    /// <summary>Plays the first lesson of stage 4, while nothing can be stored.</summary>
    void FinishUnstored()
    {
        OpenMap();
        ChooseStage(4);
        Refuse("LessonProgress");
        stage.Tap(Node(1));
        FinishGame();
        stage.TapWhenThere(StorageNotice);
        FinishGame();
        ExpectMap();
    }
}
