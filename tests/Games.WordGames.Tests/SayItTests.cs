using Pivran.Config;
using Pivran.Context;
using Pivran.Course;
using Pivran.Game.BEPV03;
using Pivran.Support;
using Pivran.Support.NativeBridge;
using Pivran.Support.NativeBridge.Models;
using Pivran.Tools;
using Pivran.User;
using PivranBase.Observer;

namespace Pivran.Games.Tests;

public sealed class SayItTests : IDisposable
{
    readonly Stage stage = new();
    readonly Parent parent = new();

    public SayItTests()
    {
        stage.StartServices();
        Permissions.Platform = parent;
    }

    Dictionary<int, int> Scores => ((LessonEndGameData)stage.Endings[0].Data!).WordScores!;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_real_server_passes_what_was_said_and_another_word_gets_two_tries()
    {
        using var server = ScoringServer();
        using var mouths = new MouthCheck(stage);
        stage.Speak(Stranger.Says("apple"));
        var model = GameSample.Model("""{"data":[{"question_data":["@apple"]},{"question_data":["@moon"]}]}""");
        stage.StartGame("SayIt", model);

        stage.ExpectEnd(completed: true);

        Assert.Equal(["apple", "moon", "moon"], stage.Sounds.Where(sound => sound is "apple" or "moon"));
        Assert.Contains("SayIt/robot-nearly", stage.Sounds);
        mouths.ExpectNoFaults();
        Assert.Equal(["apple"], Scores.Where(score => score.Value >= 50).Select(score => model.Word(score.Key).Text));
        Assert.Equal(2, Scores.Count);
    }

    [Fact]
    public void A_tap_on_the_microphone_does_not_cut_the_child_off()
    {
        using var server = ScoringServer();
        stage.Speak(Stranger.Says("apple"));
        stage.StartGame("SayIt", """{"data":[{"question_data":["@apple"]}]}""");
        stage.Until(() => Microphone.IsRecording);

        // In its first second the recorder ignores such a tap anyway.
        stage.Advance(1.2);
        stage.Tap("ButtonStopRecord");
        Assert.True(Microphone.IsRecording);

        stage.ExpectEnd(completed: true);
        Assert.DoesNotContain("wrong", stage.Sounds);
    }

    [Fact]
    public void The_microphone_closes_while_another_window_has_the_child_and_then_he_begins_anew()
    {
        using var server = ScoringServer();
        stage.Speak(Stranger.Says("apple"));
        stage.StartGame("SayIt", """{"data":[{"question_data":["@apple"]}]}""");
        stage.Until(() => Microphone.IsRecording);
        stage.Advance(0.3);

        AppVisibilityState.Set(hidden: true);
        AppVisibilityState.StopTime(true);
        stage.Advance(60);
        var isOpen = Microphone.IsRecording;
        AppVisibilityState.StopTime(false);
        AppVisibilityState.Set(hidden: false);

        stage.ExpectEnd(completed: true);
        Assert.Equal((false, true), (isOpen, Scores.Values.Single() >= 50));
    }

    [FilmFact]
    public void Only_the_first_try_has_the_video()
    {
        using var server = ScoringServer();
        stage.Speak(Stranger.Says("apple"));
        stage.StartGame("SayIt", """{"data":[{"question_data":["@games/say-it/i-can-swim"]}]}""");
        List<VideoEvent> events = [];
        stage.Game.GetInChildren<VideoPlayer>(includeInactive: true)!.Happened += events.Add;
        stage.ExpectEnd(completed: true);

        Assert.Single(events, VideoEvent.Finished);
        Assert.Equal(2, stage.Sounds.Count(sound => sound == "i-can-swim"));
    }

    [Fact]
    public void Without_the_scoring_it_says_so_once_and_closes()
    {
        stage.Speak(Stranger.Says("apple"));
        stage.StartGame("SayIt", """{"data":[{"question_data":["@apple"]},{"question_data":["@moon"]}]}""");

        stage.ExpectEnd(completed: false);

        Assert.Equal(["apple"], stage.Sounds.Where(sound => sound is "apple" or "moon"));
    }

    [Fact]
    public void A_microphone_that_is_pulled_out_while_the_child_speaks_leaves_no_score()
    {
        using var server = ScoringServer();
        stage.Speak(Stranger.Says("apple"));
        stage.StartGame("SayIt", """{"data":[{"question_data":["@apple"]}]}""");

        stage.Until(() => Microphone.IsRecording);
        stage.Advance(0.5);
        Stage.PullOutMicrophone();

        stage.ExpectEnd(completed: true);
        Assert.Empty(Scores);
    }

    [Fact]
    public void Without_a_microphone_there_is_no_second_try()
    {
        using var server = ScoringServer();
        stage.StartGame("SayIt", """{"data":[{"question_data":["@apple"]},{"question_data":["@moon"]}]}""");
        stage.ExpectEnd(completed: true);

        Assert.Equal(["apple", "moon"], stage.Sounds.Where(sound => sound is "apple" or "moon"));
        Assert.Empty(Scores);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_child_who_cannot_be_heard_has_time_to_say_the_word(bool isRefused)
    {
        using var server = ScoringServer();
        parent.Allows = !isRefused;
        stage.StartGame("SayIt", """{"data":[{"question_data":["@apple"]}]}""");
        if (isRefused) stage.TapWhenThere("Card/CloseButton");
        stage.ExpectState(GameEvent.RecordBegin);
        var began = Clock.Time;

        stage.ExpectState(GameEvent.GamePlayEnd);
        Assert.InRange(Clock.Time - began, 1.9, 4);
    }

    [Fact]
    public void A_video_that_cannot_be_played_is_passed_over()
    {
        var model = GameSample.Model("""{"data":[{"question_data":["@apple"]}]}""");
        model.DictionaryGameWord.Values.Single().ListVideo.Add(new(1, new("torn", [1, 2, 3]), 0, null, null, 0, null));
        stage.StartGame("SayIt", model);

        stage.ExpectState(GameEvent.Intro);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_refuses_the_microphone_plays_on_unheard_unless_it_is_allowed_in_the_settings(bool relents)
    {
        using var server = ScoringServer();
        stage.Speak(Stranger.Says("apple"));
        parent.Allows = false;
        stage.StartGame("SayIt", """{"data":[{"question_data":["@apple"]}]}""");
        stage.Until(() => PopupHelper.Instance.GetCurrentPopup() is PopupMicroPermission);
        stage.Advance(1);
        stage.TapWhenThere(relents ? "OpenSettingButton" : "CloseButton");
        stage.Advance(1);
        parent.Allows = relents;

        if (relents) ObserverManager.TriggerEvent(new FlutterAppStatusChangedEvent(FlutterAppStatus.Focus));
        stage.ExpectEnd(completed: true);
        Assert.Equal(relents ? 1 : 0, Scores.Count);
    }

    static TestServer ScoringServer()
    {
        var server = TestServer.Empty();
        ServerSettings.UseServer(server.Address);
        (UserData.User.UserId, UserData.Profile.Id, PivranStoryContext.DeviceID) = (TestServer.UserId, 3, "42");
        return server;
    }

    sealed class Parent : IPermissionPlatform
    {
        public bool Allows { get; set; } = true;

        public int ApiLevel => 0;

        public bool IsGranted(string permission) => Allows;

        public void Request(string permission, Action<PermissionAnswer> answer) =>
            answer(Allows ? PermissionAnswer.Granted : PermissionAnswer.Denied);

        public void OpenAppSettings() { }

        public void OpenSystemSettings() { }
    }
}
