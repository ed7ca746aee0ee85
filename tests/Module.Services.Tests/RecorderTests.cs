namespace Pivran.Tests.Services;

using System.Net.WebSockets;
using System.Text;
using Pivran.Config;
using Pivran.Context;
using Pivran.Server;
using Pivran.User;
using PivranBase.Record;
using static PivranBase.Record.RecorderErrorType;

public sealed class RecorderTests : IDisposable
{
    const string Parameters = """
        {"use_filter":"true","use_intonation":"true","use_fluency":"true","profile_id":"7","user_id":"3",
        """ + """
        "target":"Apple","type":"1"}
        """;
    const string Acknowledgement = """{"type":2}""", Early = """{"type":5,"early_stop":true,"data":{"score":82.5}}""";

    readonly Stage stage = new();
    readonly HandSocket hand = new();
    readonly List<string> heard = [];
    AudioRecorderController recorder;

    public RecorderTests()
    {
        stage.StartServices();
        (UserData.User.UserId, UserData.Profile.Id, PivranStoryContext.DeviceID) = (TestServer.UserId, 3, "42");
        ServerSettings.UseServer(hand.Address);
        stage.Speak(Stranger.Says("apple"));
    }

    SpeechResponseData Result => recorder.GetResult<WebsocketAudioRecoderResponse<SpeechResponseData>>()!.data!;

    string? Look => recorder.Owner.GetInChildren<SkeletonGraphic>()!.CurrentAnimation;

    string[] Messages =>
        [.. hand.Frames.Select(frame => Encoding.UTF8.GetString(frame.Bytes)).Where(text => text.StartsWith("{\""))];

    public void Dispose()
    {
        stage.Dispose();
        hand.Dispose();
    }

    [Fact]
    public void The_real_server_scores_turn_after_turn_and_gives_no_score_for_a_word_that_it_cannot_pronounce()
    {
        using var server = TestServer.WithLibrary();
        ServerSettings.UseServer(server.Address);
        Open();

        Assert.Equal("result", Play("Apple"));
        Assert.Equal("<color=#83D420>Apple</color>", Result.GetHighlight("Apple"));
        Assert.Equal("result", Play("moon"));
        Assert.False(Result.IsCorrect(50));
        Assert.Equal("result", Play("blorptig"));
        Assert.False(Result.status);

        // The abandoned apple must not be scored with the silence that follows.
        Begin(seconds: 5);
        stage.Advance(1.5);
        recorder.ForceStop();
        stage.Speak(new("nothing", [], Stranger.Rate));
        Assert.Equal("result", Play("Apple"));
        Assert.Equal((false, 0), (Result.status, Result.score));
        stage.ExpectNoErrors();
    }

    [Fact]
    public void A_full_turn_sends_all_the_sound_then_the_parameters_and_keeps_the_whole_recording()
    {
        stage.Speak(Stage.Clip("hum", 1));
        Open();
        Begin(seconds: 2);
        stage.Until(() => Microphone.IsRecording);
        stage.Advance(0.2);

        // A machine that hangs for a moment stops the microphone late, when its clip has begun anew.
        stage.Stall(0.6);
        stage.Until(() => heard.Contains("stop"));
        Assert.Equal("think", Look);
        stage.UntilHeard(() => Messages.Length == 1);
        hand.Say("no JSON");
        hand.Say("""{"type":9,"data":{"score":70,"status":null}}""");
        stage.UntilHeard(() => Messages.Length == 2);

        Assert.Equal(["ready", "stop", "result"], heard);
        Assert.Equal([Parameters, Acknowledgement], Messages);
        Assert.Matches("^/ws/v3/42_[A-Za-z0-9]{6}$", Assert.Single(hand.Paths));
        Assert.All(hand.Frames, frame => Assert.Equal(WebSocketMessageType.Binary, frame.Type));
        Assert.Equal(2, recorder.GetAudioClip()!.Length, tolerance: 0.01);
        Assert.Equal(
            PvRecorderUltis.ToByteArray(recorder.GetAudioClip()!.Samples),
            hand.Frames.SkipLast(2).SelectMany(frame => frame.Bytes));
        Assert.Equal((70, "off", false), (Result.score, Look, Microphone.IsRecording));
    }

    [Fact]
    public void A_silence_is_answered_with_the_parameters_and_only_an_early_result_ends_the_recording()
    {
        Open();
        Begin();
        stage.Advance(0.5);
        hand.Say(Early, WebSocketMessageType.Binary);
        hand.Say("""{"type":1,"early_stop":false}""");
        hand.Say("""{"type":3,"early_stop":true}""");
        hand.Say("""{"type":4}""");
        stage.UntilHeard(() => Messages.Length == 1);
        Assert.True(Microphone.IsRecording);

        hand.Say(Early);
        stage.UntilHeard(() => Messages.Length == 2);
        hand.Say("""{"type":1,"early_stop":true,"data":{"score":1}}""");
        stage.UntilHeard(() => stage.Logged.Any(entry => entry.Text.Contains("not in a session OnMessage")));

        Assert.Equal(["ready", "stop", "result"], heard);
        Assert.Equal([Parameters, Acknowledgement], Messages);
        Assert.Equal((82.5f, false), (Result.score, Microphone.IsRecording));
    }

    [Fact]
    public void A_late_answer_is_no_score_for_the_next_text()
    {
        Open();
        Begin();
        stage.Advance(0.5);
        recorder.ResetSession();
        recorder.InitData(4, "moon");
        recorder.InitSession();
        hand.Say(Early);
        stage.UntilHeard(() => stage.Logged.Any(entry => entry.Text.Contains("early_stop")));

        Assert.Equal(["ready"], heard);
        Assert.Empty(Messages);
    }

    [Fact]
    public void The_child_starts_and_stops_with_a_tap_and_the_ring_runs_for_the_time_of_the_turn()
    {
        Open();
        recorder.InitData(4, "Apple");
        recorder.InitSession();
        recorder.EnableManualRecording();
        Assert.Equal("invite", Look);

        stage.Tap("ButtonStartRecord");
        stage.Advance(0.3 + 3.7 / 2);
        Assert.Equal(0.5, stage.Shown("FillImage").Get<Image>()!.FillAmount, tolerance: 0.04);
        stage.Tap("ButtonStopRecord");

        Assert.Equal(["ready", "stop"], heard);
        Assert.False(stage.CanTap("ButtonStartRecord") || stage.CanTap("ButtonStopRecord"));
    }

    [Theory]
    [InlineData("no microphone", RECORD)]
    [InlineData("busy microphone", RECORD)]
    [InlineData("dead microphone", RECORD)]
    [InlineData("muted one", RECORD)]
    [InlineData("no server", NETWORK)]
    [InlineData("mute server", NETWORK)]
    [InlineData("server dies", NETWORK)]
    public void A_failure_ends_the_turn_with_one_error(string failure, RecorderErrorType error)
    {
        if (failure.EndsWith("microphone"))
            Microphone.Input = new BadMicrophone(failure);
        if (failure == "muted one")
            stage.Speak(new("silence", new float[10 * Stranger.Rate], Stranger.Rate));
        if (failure == "no server")
            hand.Dispose();
        Open();
        Begin(seconds: 2);
        if (failure == "server dies")
            hand.HangUp();
        stage.Until(() => heard.Contains($"{error}"), seconds: 6);
        stage.Advance(6);

        Assert.Equal([$"{error}"], heard.Where(what => what is not ("ready" or "stop")));
        Assert.Equal(("off", false, false), (Look, Microphone.IsRecording, stage.CanTap("ButtonStopRecord")));
    }

    [Fact]
    public void After_a_failure_it_calls_every_second_until_the_server_is_back()
    {
        using var server = TestServer.WithLibrary();
        server.Faults.Add(new Fault("/ws/") { Status = 503, Times = 4 });
        ServerSettings.UseServer(server.Address);
        Open();

        Assert.Equal("NETWORK", Play("Apple"));
        stage.Advance(6);

        Assert.Equal(5, server.Requests.Select(request => request.Path).Distinct().Count());
        Assert.Equal("result", Play("Apple"));
    }

    [Fact]
    public void An_owner_that_offers_a_new_turn_after_an_error_hears_of_an_absent_server_once()
    {
        hand.Dispose();
        Open().RecordErrorAction += _ => recorder.InitSession();

        Assert.Equal("NETWORK", Play("Apple"));
        stage.Advance(3);

        Assert.Single(heard);
    }

    [Fact]
    public void A_recorder_that_has_failed_leaves_the_connection_to_the_next_one()
    {
        hand.Dispose();
        Open();
        Assert.Equal("NETWORK", Play("Apple"));
        Open();
        Assert.Equal("NETWORK", Play("Apple"));
        var before = Calls();
        stage.Advance(3.5);

        Assert.Equal(3, Calls() - before);

        int Calls() => stage.Logged.Count(entry => entry.Text.Contains("ket noi lai voi BASE URL"));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void One_recorder_goes_on_when_another_is_destroyed(int leaving)
    {
        AudioRecorderController[] both = [Open(), Open()];
        both[leaving].Owner.Destroy();
        stage.Step();
        recorder = both[1 - leaving];

        Begin();
        stage.Advance(3);

        Assert.Equal(["ready"], heard);
    }

    [Fact]
    public void Hiding_the_recorder_closes_the_microphone()
    {
        Open();
        Begin();
        recorder.Owner.SetActive(false);

        Assert.False(Microphone.IsRecording);
    }

    [Fact]
    public void A_recorder_that_was_hidden_while_it_waited_still_tells_that_no_result_comes()
    {
        Open();
        Begin(seconds: 1);
        stage.Until(() => heard.Contains("stop"));
        recorder.Owner.SetActive(false);
        stage.Advance(5);
        recorder.Owner.SetActive(true);
        stage.Advance(4);

        Assert.Equal(["ready", "stop", "NETWORK"], heard);
    }

    [Fact]
    public void The_manager_relays_each_message_once_and_calls_again_after_a_close()
    {
        var manager = WebSocketManager.Instance;
        manager.OnMessage += heard.Add;
        manager.OnClose += () => heard.Add("closed");
        manager.InitializeAndConnect();
        stage.Until(() => manager.IsOpen);
        manager.Reconnect();
        stage.Until(() => manager.IsOpen);
        manager.StartListeningForDisconnects();

        hand.Say("hello");
        hand.Close(WebSocketCloseStatus.NormalClosure);
        stage.UntilHeard(() => !manager.IsOpen);
        stage.Until(() => manager.IsOpen, seconds: 1.1);

        Assert.Equal(["hello", "closed"], heard);
    }

    [Theory]
    [InlineData("I am", "I:80 am:40", "[G]I[/][O] a[/][O]m[/]")]
    [InlineData("Hi", "", "[O]Hi[/]")]
    [InlineData("!ab.", "a:60 :59.9", "![/][G]a[/][O]b[/][O].[/]")]
    [InlineData("go", "going:90 on:10", "[G]go[/]")]
    public void The_highlight_counts_lengths(string text, string pieces, string expected)
    {
        var data = new SpeechResponseData
        {
            phonemes = [.. pieces.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(piece => piece.Split(':'))
                .Select(piece => new Phoneme { text = piece[0], score = float.Parse(piece[1]) })],
        };

        Assert.Equal(
            expected.Replace("[G]", "<color=#83D420>").Replace("[O]", "<color=#FFA600>").Replace("[/]", "</color>"),
            data.GetHighlight(text));
    }

    [Theory]
    [InlineData("RecorderTrial", "orange", "Txt", "<color=#83D420>Orange</color>")]
    [InlineData("WidgetMicrophone", "apple", "Advice", "Well said!")]
    public void The_browsers_scenes_show_a_score(string scene, string said, string label, string expected)
    {
        using var server = TestServer.WithLibrary();
        ServerSettings.UseServer(server.Address);
        stage.Speak(Stranger.Says(said));
        stage.Open(scene);

        stage.TapWhenThere("ButtonStartRecord");

        stage.Until(() => stage.Shown(label).Get<Text>()!.Value == expected, seconds: 16);
    }

    AudioRecorderController Open()
    {
        recorder = stage.OpenText("""<Canvas><Include scene="Microphone"/></Canvas>""").GetInChildren<AudioRecorderController>()!;
        recorder.RecordReadyAction = () => heard.Add("ready");
        recorder.RecordStopAction = () => heard.Add("stop");
        recorder.RecordResultRecevicedAction = () => heard.Add("result");
        recorder.RecordErrorAction = error => heard.Add($"{error}");
        recorder.Initialize();
        stage.Advance(0.1);
        return recorder;
    }

    void Begin(int seconds = 10, string text = "Apple")
    {
        heard.Clear();
        recorder.InitData(seconds, text);
        recorder.InitSession();
        recorder.StartRecord();
    }

    string Play(string text)
    {
        Begin(seconds: 2, text);
        stage.Until(() => heard is [.., not ("ready" or "stop")]);
        return heard[^1];
    }

    sealed class BadMicrophone(string failure) : IMicrophoneInput
    {
        public IReadOnlyList<string> Devices => failure == "no microphone" ? [" "] : ["Built in"];

        public bool Open(string? device, int rate) => failure != "busy microphone";

        public int Read(Span<float> into) => 0;

        public void Close() { }
    }
}
