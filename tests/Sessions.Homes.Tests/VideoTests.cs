using Newtonsoft.Json.Linq;
using Pivran.Course;
using Pivran.Desktop;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Manager.Home.Video;
using Pivran.Manager.Video;
using PivranBase.Observer;

namespace Pivran.Sessions.Tests;

/// <summary>A film in the whole program, from the request to play it to the way back.</summary>
public sealed class VideoTests : IDisposable
{
    const string Srt = "1\n00:00:00,000 --> 00:00:09,000\nxin|chào\n";

    readonly WholeProgram program = new();
    readonly DataVideo video = new()
    {
        Id = "77",
        Title = "Numbers",
        TopicId = "5",
        TotalDuration = 9,
        VideoPath = "videos/test.mp4",
        SubtitlesJson = """[{"lang":"vi","path":"/videos/test.srt"},{"lang":"th","path":"videos/test.srt"}]""",
    };

    Stage stage => program.Stage;

    static VideoPlayer Player => World.Find<VideoPlayer>()!;

    static string? Cue => World.Find("Cue")?.Require<Text>().Value;

    public void Dispose() => program.Dispose();

    [FilmFact]
    public void A_film_goes_on_after_two_fingers_on_its_timeline()
    {
        Boot("en");
        Watch();
        foreach (var finger in (int[])[1, 2]) stage.Press("Timeline", finger);
        foreach (var finger in (int[])[1, 2]) stage.Release(finger);
        Assert.True(Player.IsPlaying);
    }

    [FilmFact]
    public void Closed_early_a_film_is_not_marked_and_watched_to_the_end_it_is()
    {
        Boot("en");
        Watch();
        Assert.False(stage.CanTap("SubtitleButton"));
        stage.Until(() => Player.Time > 4.2);
        stage.Tap("CloseButton");
        Assert.Equal(StateName.HomeStoryV2, stage.App.CurrentStateName);
        Assert.False(video.IsCompleted || SyncVideoHelper.Instance.IsVideoFullyCompleted(video.Id));

        Watch();
        stage.TapWhenThere("DoneButton");

        Assert.True(video.IsCompleted && SyncVideoHelper.Instance.IsVideoFullyCompleted(video.Id));
        Assert.Equal(["9 4 205", "9 9 205"], Sent("push_event").Where(sent => $"{sent["event_name"]}" == "qz_learn")
            .Select(sent => sent["custom_properties"]!).Select(sent => $"{sent["total"]} {sent["finished"]} {sent["course_id"]}"));
        ExpectFilmGone();

        Watch();
        stage.Until(() => Player.Time > 2.2);
        program.CloseWindow();
        var learnt = Sent("push_event").Last(sent => $"{sent["event_name"]}" == "qz_learn");
        Assert.Equal(2, (int?)learnt["custom_properties"]!["finished"]);
        stage.ExpectNoErrors();
    }

    [FilmFact]
    public void A_film_that_ran_out_is_marked_though_its_screen_is_never_closed_and_shows_its_subtitles_again()
    {
        Boot("vi");

        // As a server states it that rounds up.
        video.TotalDuration = 10;
        program.Server.Put("videos/test.srt", "0:0:0,0 --> 0:1:0,0\nlong"u8.ToArray());
        Watch();
        stage.Tap("SubtitleButton");
        Player.Seek(8);
        stage.TapWhenThere("AgainButton");
        stage.Until(() => Cue == "long", seconds: 1);

        program.Boot();

        Assert.True(SyncVideoHelper.Instance.IsVideoFullyCompleted(video.Id));
    }

    [FilmFact]
    public void The_bar_pauses_seeks_slides_away_and_comes_back_and_minimising_stops_the_film()
    {
        Boot("en");
        Watch();
        stage.Tap("PlayButton");
        stage.Drag(stage.PointOf("Handle"), stage.PointOf("Groove"));
        stage.Advance(5);
        Assert.InRange(NumberedFilm.NumberOn(Player.Texture!), 133, 137);

        stage.Tap("ResumeButton");
        stage.Until(() => !stage.CanTap("PlayButton"));
        stage.Tap(new Vector2(1400, 800));
        stage.Until(() => stage.CanTap("PlayButton"), seconds: 0.5);

        Player.Seek(1);
        Runtime.SetPaused(true);
        stage.Advance(3);
        Assert.Equal(1, Player.Time);
        Runtime.SetPaused(false);
        stage.Advance(1);
        Assert.True(Player.Time > 1.5);
    }

    [FilmTheory]
    [InlineData("vi", "xin|chào")]
    [InlineData("th", "xin\u200Bchào")]
    public void Subtitles_are_fetched_once_and_switch_on_and_off(string language, string expected)
    {
        Boot(language);
        program.Server.Put("videos/test.srt", System.Text.Encoding.UTF8.GetBytes(Srt));
        Watch();
        foreach (var cue in new[] { expected, null, expected })
        {
            stage.Tap("SubtitleButton");
            stage.Advance(0.3);
            Assert.Equal(cue, Cue);
        }

        Assert.Single(program.Server.Requests, request => request.Path.EndsWith("test.srt"));
        var view = World.Find<SubtitleTextView>()!;
        Assert.Equal(stage.Shown("Cue").Require<Text>().PreferredWidth + 48, stage.Shown("CueCard").Width, 1f);
        view.SetText(new string('m', 90));
        Assert.InRange(stage.Shown("CueCard").Width, 830, 880);
    }

    [FilmTheory]
    [InlineData(null, "download_failed")]
    [InlineData("", "download_failed")]
    [InlineData("<html>Sign in</html>", "validate_srt")]
    [InlineData("-0:0:1,0 --> +0:0:2,0\nsigned", "parse_srt")]
    public void Bad_subtitles_are_reported_and_stay_off_and_the_next_tap_fetches_again(string? served, string failedStep)
    {
        Boot("vi");
        if (served is not null)
            program.Server.Put("videos/test.srt", System.Text.Encoding.UTF8.GetBytes(served));
        Watch();
        stage.Tap("SubtitleButton");
        stage.Advance(0.3);
        Assert.Contains(program.Messages, message => $"{message.payload}".Contains(failedStep));
        Assert.Equal((null, true), (Cue, Player.IsPlaying));

        program.Server.Put("videos/test.srt", System.Text.Encoding.UTF8.GetBytes(Srt));
        stage.Tap("SubtitleButton");
        stage.Until(() => Cue is not null, seconds: 1);
    }

    [FilmFact]
    public void A_film_that_fails_says_why_can_be_tried_again_and_is_never_marked()
    {
        Boot("en");
        video.TotalDuration = 0;
        video.VideoPath = "videos/later.mp4";
        Request();
        stage.Until(() => stage.CanTap("RetryButton"));
        stage.Shown("Reasons/NotFound");

        program.Server.Put(video.VideoPath, "not a film"u8.ToArray());
        stage.Tap("RetryButton");
        stage.Until(() => World.Find("Damaged") is not null);
        stage.Tap("BackButton");

        Assert.Equal(StateName.HomeStoryV2, stage.App.CurrentStateName);
        Assert.False(video.IsCompleted);
    }

    [FilmFact]
    public void A_screen_that_cannot_be_fetched_leads_back_with_a_message_and_is_fetched_the_next_time()
    {
        program.Server.Faults.Add(new("groups/video") { Status = 404 });
        Boot("en");
        stage.TapWhenThere("CloseButton");
        Request();
        stage.Until(() => stage.CanTap("OkButton"));
        stage.Shown($"Reasons/{OpenFailure.FilmNotAvailable}");
        Assert.Equal(StateName.HomeStoryV2, stage.App.CurrentStateName);
        stage.Tap("OkButton");

        program.Server.Faults.Clear();
        Watch();
    }

    [FilmFact]
    public void When_the_host_takes_the_child_elsewhere_nothing_of_the_film_stays()
    {
        Boot("en");
        Request();
        stage.Step(3);
        ObserverManager.TriggerEvent(new StateChannel(StateName.HomeStory, StateStatus.Start));
        stage.Advance(4);
        ExpectFilmGone();

        Watch();
        ObserverManager.TriggerEvent(new StateChannel(StateName.HomeStory, StateStatus.Start));
        ExpectFilmGone();
    }

    void Boot(string language)
    {
        Family.Language = language;
        program.Server.Put(video.VideoPath, File.ReadAllBytes(NumberedFilm.Make(Path.Combine(stage.DataFolder, "f.mp4"), 9)));
        program.Boot();
        stage.Advance(2);
    }

    void Request() => ObserverManager.TriggerEvent(
        new StateChannel(StateName.VideoPlaying, StateStatus.Start, new VideoPlayingFromSearchData(video, StateName.HomeStory)));

    void Watch()
    {
        Request();
        stage.Until(() => World.Find<VideoPlayer>()?.Time > 0 && stage.CanTap("PlayButton"));
    }

    List<JToken> Sent(string type)
    {
        stage.Step(2);
        return program.Payloads(type);
    }

    void ExpectFilmGone()
    {
        Assert.Null(World.Find<VideoPlayer>());
        stage.UntilHeard(() => Ffmpeg.RunningCount == 0);
    }
}
