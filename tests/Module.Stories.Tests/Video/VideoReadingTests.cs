using Pivran.Course;
using Pivran.Manager.Story.Shared;
using Pivran.Support.NativeBridge.Models;
using PivranBase.Observer;

namespace Pivran.Manager.Story.Tests;

public sealed class VideoReadingTests : VideoReaderTest
{
    [FilmFact]
    public void A_page_plays_from_its_exact_frame_and_then_repeats_its_ending_without_a_frame_of_the_next()
    {
        WriteFilm(1, 1);
        Open();

        int[] expected = [.. Frames(First, 29), .. Frames(Last, 29), .. Frames(Last, 29)];
        Assert.Equal(expected, Watch(3).Take(expected.Length));
        Assert.Equal(0, VideoBook.CurrentPaper);
        stage.ExpectNoErrors();
    }

    [FilmFact]
    public void A_slow_frame_does_not_carry_the_video_into_the_next_page()
    {
        WriteFilm(1, 1);
        WriteSlices(new(0, 29), new(30, 59));
        Open();
        stage.Until(() => SeenFrame == 27);

        FrameLoop.Step(0.3);

        Assert.Equal(29, Watch(1).Max());
    }

    [FilmFact]
    public void Under_fast_turning_each_of_eight_pages_shows_only_its_own_preview_and_frames()
    {
        WriteFilm(1, 1, 1, 1, 1, 1, 1, 1);
        Open();

        foreach (var page in Frames(1, 7).Concat(Frames(0, 6).Reverse()))
        {
            if (page > VideoBook.CurrentPaper) SwipeOn();
            else SwipeBack();

            Assert.Equal(page, PageSeenAt(960));

            // Long enough for the page to count as heard. After three that do not, a warning comes up.
            Assert.Equal(page * PageFrames + First, Watch(0.3)[0]);
        }

        stage.ExpectNoErrors();
    }

    [FilmFact]
    public void A_page_that_is_let_go_keeps_its_picture_while_the_video_is_sought_to_the_next()
    {
        WriteFilm(1, 1);
        Open();
        stage.Until(() => SeenFrame > First);

        stage.Drag(new Vector2(1500, 500), new Vector2(900, 500), seconds: 0.1);
        stage.Until(() => Player.Frame == PageFrames + First);

        Assert.True(VideoBook.Book.IsTurning);
        Assert.Null(SeenFrame);
        var held = VideoBook.ViewOf(0)!.Owner.Find("StaticPreviewImage")!.Require<Image>().Texture!;
        Assert.InRange(NumberedFilm.NumberOn(held), First + 1, Last);
    }

    [FilmFact]
    public void Auto_flip_reads_to_the_end_even_where_a_slice_reaches_beyond_the_video()
    {
        WriteFilm(1, 1);
        WriteSlices(new(-5, 10), new(45, 60, 10, 11));
        Open();

        Choose("AutoFlipToggle");
        stage.Until(() => Ends.Count > 0);

        Assert.Equal((true, 2, null), (Ends.Single().IsCompleted, Ends[0].Progress, Ends[0].Failure));
        Assert.Equal(59, Player.Frame);
        Assert.True(Progress.IsListeningCompleted(StoryId));
    }

    [FilmFact]
    public void A_page_counts_once_its_sentence_was_spoken_and_not_if_it_was_only_turned()
    {
        WriteFilm(1, 1);
        Open();
        SwipeOn();
        SwipeOn();
        stage.TapWhenThere("ReadAgainButton");
        stage.Until(() => VideoBook.CurrentPaper == 0 && SeenFrame > Last);
        SwipeOn();
        stage.Until(() => SeenFrame > PageFrames + Last);
        Assert.Empty(Ends);

        SwipeOn();
        Assert.True(Ends.Single().IsCompleted);
    }

    [FilmFact]
    public void A_pause_outlasts_a_change_of_focus_and_nothing_runs_on_beyond_the_page()
    {
        WriteFilm(1, 1);
        WriteSlices(new(0, 25), new(30, 59));
        Open();

        Choose("PauseButton");
        Assert.Single(Watch(1));
        ObserverManager.TriggerEvent(new FlutterAppStatusChangedEvent(FlutterAppStatus.Unfocus));
        ObserverManager.TriggerEvent(new FlutterAppStatusChangedEvent(FlutterAppStatus.Focus));
        Assert.Single(Watch(1));
        Choose("ResumeButton");
        Assert.Equal(25, Watch(1)[^1]);

        Choose("PauseButton");
        Choose("ResumeButton");
        ObserverManager.TriggerEvent(new FlutterAppStatusChangedEvent(FlutterAppStatus.Focus));
        Assert.Equal([25], Watch(1));
    }

    [FilmFact]
    public void A_pause_before_the_first_picture_moves_is_no_failure()
    {
        WriteFilm(1);
        Open();

        ObserverManager.TriggerEvent(new FlutterAppStatusChangedEvent(FlutterAppStatus.Unfocus));
        Assert.Equal([First], Watch(4));
        ObserverManager.TriggerEvent(new FlutterAppStatusChangedEvent(FlutterAppStatus.Focus));

        Assert.Contains(Last, Watch(1));
        Assert.Empty(Ends);
    }

    [FilmFact]
    public void A_swipe_down_plays_the_page_again_and_a_replay_the_story()
    {
        WriteFilm(1, 1, 1, 1, 1, 1);
        Open();
        for (var page = 0; page < 5; page++)
        {
            stage.Until(() => SeenFrame == page * PageFrames + Last);
            SwipeOn();
        }

        stage.Until(() => SeenFrame > 5 * PageFrames + Last);

        SwipeDown();
        Assert.NotNull(World.Find("VideoClonePage"));
        Assert.Equal(5 * PageFrames + First, Watch(1)[0]);
        Assert.Null(World.Find("VideoClonePage"));

        Choose("ReplayButton");
        Assert.Equal(First, Watch(0.5)[0]);
    }

    [FilmTheory]
    [InlineData("missing"), InlineData("cut")]
    public void A_video_that_does_not_open_closes_the_reader_as_incomplete_and_is_not_kept(string damage)
    {
        WriteFilm(1);
        if (damage == "missing") File.Delete(FilmPath);
        else File.WriteAllBytes(FilmPath, File.ReadAllBytes(FilmPath)[..3000]);

        Show();
        stage.Until(() => Ends.Count > 0, seconds: 120);
        stage.Advance(1);

        Assert.Equal((false, false, OpenFailure.DamagedDownload), (Ends.Single().IsCompleted, Ends[0].ShowCup, Ends[0].Failure));
        Assert.False(File.Exists(FilmPath));
        Assert.False(Progress.IsListeningCompleted(StoryId));
    }

    [Theory]
    [InlineData("activity.json", "[]")]
    [InlineData("activity/film/config.json", "{"), InlineData("activity/film/config.json", "{}")]
    public void A_bundle_without_pages_is_reported_to_the_opener(string file, string content)
    {
        WriteBundle(1);
        files[file] = System.Text.Encoding.UTF8.GetBytes(content);

        Show();
        stage.Until(() => failedSteps.Count > 0);

        Assert.False(wasShown);
    }
}
