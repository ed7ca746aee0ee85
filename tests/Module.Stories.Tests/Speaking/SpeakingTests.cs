using Pivran.Config;
using Pivran.Manager.Story.Shared;
using Pivran.Support;
using Pivran.Support.NativeBridge;
using Pivran.Support.PermissionService;
using Pivran.User;

namespace Pivran.Manager.Story.Tests;

/// <summary>The speaking mode in the real reader, with a scoring server whose answers the test gives.</summary>
public sealed class SpeakingTests : ReaderTest, IDisposable
{
    const string Record = ScoringByHand.Record, Play = "Replay/PlayButton", Stop = "Replay/StopButton";

    readonly ScoringByHand scoring;
    string? screenName;

    public SpeakingTests() => scoring = new(stage);

    protected override string ScreenName => screenName ?? base.ScreenName;

    SpeakingInteractionController Panel => World.Find<SpeakingInteractionController>()!;
    string? Star => IsSeen("Replay") ? stage.Shown("Replay/Star").Require<SkeletonGraphic>().CurrentAnimation : null;

    void IDisposable.Dispose()
    {
        Dispose();
        scoring.Dispose();
    }

    [Fact]
    public void A_tap_silences_the_narrator_and_the_child_gets_twice_his_time_with_the_rest_of_the_screen_blocked()
    {
        OpenSpeaking(2);
        stage.TapWhenThere(Record);
        stage.UntilHeard(() => Microphone.IsRecording);
        var began = Clock.Time;

        Assert.Equal("", LitWord);
        Assert.False(stage.CanTap("MenuButton"));
        SwipeOn();
        Assert.Equal("Cat zero zero", ShownText);

        stage.Until(() => scoring.Questions.Count == 1);
        Assert.Equal(2 * BlockSeconds, Clock.Time - began, 0.1);
        Assert.Contains("\"target\":\"Cat zero zero\"", scoring.Questions[0]);
    }

    [Fact]
    public void The_second_of_two_quick_taps_does_not_end_the_recording()
    {
        OpenSpeaking(1);
        stage.TapWhenThere(Record);
        stage.UntilHeard(() => Microphone.IsRecording);
        stage.Advance(0.3);

        stage.Tap("ButtonStopRecord");

        Assert.True(Microphone.IsRecording);
    }

    [Theory]
    [InlineData("Good night, little bird!", "")]
    [InlineData("Good night, little shark!", "shark")]
    public void The_real_server_scores_each_word_that_a_stranger_reads(string sentence, string misread)
    {
        using var server = TestServer.Empty();
        ServerSettings.UseServer(server.Address);
        UserData.UpdateUser(TestServer.Token, TestServer.UserId, email: null);
        stage.Speak(Stranger.Says("Good night, little bird!"));
        Write(1);
        AddWord(100, sentence, "0-0");
        Open(StoryMode.Speaking);

        stage.TapWhenThere(Record);
        stage.UntilHeard(() => Microphone.IsRecording);
        stage.Until(() => Star is not null);

        var words = stage.Shown("ScoredSentence/Words").Require<Text>().Characters;
        Assert.Equal(sentence, string.Concat(words.Select(letter => letter.Value)));
        Assert.Equal(misread, string.Concat(words.Where(IsOrange).Select(letter => letter.Value).Where(char.IsLetter)));
        stage.ExpectNoErrors();

        static bool IsOrange(TextCharacter letter) => letter.Colors[0].R > 0.9f;
    }

    [Theory]
    [InlineData(80, "three", "stars-3")]
    [InlineData(79.9, "two", "stars-2")]
    [InlineData(30, "one", "stars-1")]
    [InlineData(29, "again", "stars-0")]
    public void The_score_picks_the_stars_and_the_praise(float score, string animation, string effect)
    {
        OpenSpeaking(1);

        scoring.Say(score);

        Assert.Equal(animation, Star);
        Assert.EndsWith(effect, stage.Sounds[^1]);
        Assert.False(stage.CanTap(Play));
        stage.Until(() => stage.CanTap(Play));
        Assert.EndsWith(effect, stage.Sounds[^2]);
        Assert.Equal($"{animation}Done", Star);
        stage.ExpectNoErrors();
    }

    [Fact]
    public void A_hand_shows_the_microphone_to_a_child_who_only_waits()
    {
        OpenSpeaking(1);
        stage.Press(new Vector2(10, 500), finger: 1); // holds the tablet
        stage.Until(() => Panel.Owner.Find("Hand")!.ActiveSelf);
        Assert.True(Clock.Time > BlockSeconds + 7);

        stage.Tap(Record);
        Assert.False(Panel.Owner.Find("Hand")!.ActiveSelf);
    }

    [Fact]
    public void A_child_may_take_a_breath_before_a_single_word()
    {
        Write(1);
        AddWord(100, "Hello!", "0-0");
        Open(StoryMode.Speaking);
        stage.TapWhenThere(Record);
        stage.UntilHeard(() => Microphone.IsRecording);
        var began = Clock.Time;

        stage.Until(() => !Microphone.IsRecording);
        Assert.Equal(3, Clock.Time - began, 0.1);
    }

    [Fact]
    public void Each_word_gets_the_colour_of_its_score_until_the_next_attempt()
    {
        OpenSpeaking(1);

        scoring.Answer("""
            {"type":1,"data":{"score":60,"phonemes":[
              {"text":"Cat ","score":90},{"text":"zero ","score":10},{"text":"zero","score":80}]}}
            """);

        Assert.True(IsSeen("ScoredSentence"));
        Assert.Equal("<color=#83D420>Cat </color><color=#FFA600>zero </color><color=#83D420>zero</color>",
            stage.Shown("ScoredSentence/Words").Require<Text>().Value);
        stage.TapWhenThere(Record);
        stage.Advance(0.3);
        Assert.False(IsSeen("ScoredSentence"));
        Assert.Null(Star);
        stage.ExpectLogged("Feedback playback was cancelled.");
    }

    [Fact]
    public void An_answer_without_data_counts_as_zero_and_the_child_may_try_again()
    {
        OpenSpeaking(1);

        scoring.Answer("""{"type":1}""");
        Assert.Equal("again", Star);

        scoring.Say(90);
        Assert.Equal("three", Star);
    }

    [Fact]
    public void The_star_plays_the_recording_and_stopping_leaves_nothing_sounding()
    {
        OpenSpeaking(1);
        scoring.Say(90);

        stage.TapWhenThere(Play);
        Assert.Equal("Microphone", stage.Sounds[^1]);
        stage.Tap(Stop);
        Assert.DoesNotContain(World.FindAll<AudioSource>(), source => source.IsPlaying);

        // The run that was stopped a frame ago must not take the new one with it.
        stage.Tap(Play);
        stage.Advance(0.2);
        Assert.True(stage.CanTap(Stop));
        stage.Until(() => stage.CanTap(Play), seconds: 1);
        stage.ExpectNoErrors();
    }

    [Fact]
    public void A_newer_feedback_is_not_ended_by_the_one_that_it_cancels()
    {
        OpenSpeaking(1);

        Panel.ShowScoreResult(10, animationOnly: false);
        Panel.ShowScoreResult(90, animationOnly: true);
        stage.Advance(1.4);
        Assert.Equal("three", Star);
        Assert.False(stage.CanTap(Play));

        stage.Advance(0.2);
        Assert.True(stage.CanTap(Play));
    }

    [Theory]
    [InlineData("StaticStoryScreenCanvas")]
    [InlineData("AnimationStoryScreenCanvas")]
    [InlineData("AnimationSpineStoryScreenCanvas")]
    public void A_block_keeps_its_last_score_and_recording_over_turning_back_and_reading_again(string screen)
    {
        screenName = screen;
        OpenSpeaking(1, 3);
        scoring.Say(10);
        scoring.Say(65);
        SwipeOn();
        stage.Advance(0.3);
        Assert.Null(Star);
        SwipeOn();
        SwipeOn();
        scoring.Say(90);

        SwipeBack();
        stage.Advance(0.3);
        Assert.Equal("two", Star);
        Assert.Equal("0-0", stage.Sounds[^1]);
        Choose("ReplayButton");
        stage.TapWhenThere(Play);
        Assert.Equal("Microphone", stage.Sounds[^1]);
        scoring.Say(85);

        Choose("EndButton");
        var report = Ends.Single().DataReport!;
        Assert.Equal([85], report[0].Select(record => record?.Score));
        Assert.Equal([null, null, 90], report[1].Select(record => record?.Score));
        Assert.Equal(1.1, report[1][2]!.RecordedClip!.Length, 0.1);
        stage.ExpectNoErrors();
    }

    [Theory]
    [InlineData(2, false)]
    [InlineData(3, true)]
    public void Speaking_is_complete_with_seven_tenths_of_the_blocks(int recorded, bool isComplete)
    {
        OpenSpeaking(2, 2);

        // A page that is opened twice counts once.
        SwipeOn();
        SwipeOn();
        SwipeOn();
        SwipeBack();
        for (var block = 0; block < 4; block++)
        {
            if (block < recorded) scoring.Say(50);
            SwipeOn();
        }

        Assert.Equal(isComplete, Ends.Single().IsCompleted);
        Assert.Equal(isComplete, Progress.IsSpeakingCompleted(StoryId));
    }

    [Theory]
    [InlineData("1-0.wav")]
    [InlineData("110.json")]
    public void A_block_that_cannot_be_repeated_does_not_stand_between_the_child_and_the_end(string missing)
    {
        Write(1, 1, 1);
        if (missing.EndsWith(".wav")) files.Remove(missing);
        else AddJson(missing, new { word_id = 110, audio = new[] { new { link = "1-0.wav" } } });
        Open(StoryMode.Speaking);

        scoring.Say(50);
        SwipeOn();
        stage.Advance(0.5);
        Assert.False(stage.CanTap(Record));
        SwipeOn();
        scoring.Say(50);
        SwipeOn();

        Assert.True(Ends.Single().IsCompleted);
    }

    [Fact]
    public void The_panel_is_away_under_a_dragged_page_and_where_there_is_nothing_to_repeat()
    {
        Write(1, 0, 1, 1);
        files.Remove("2-0.wav");
        Open(StoryMode.Speaking);
        stage.Advance(0.3);

        stage.Press(new Vector2(1200, 500));
        stage.Move(new Vector2(1100, 500), seconds: 0.1);
        Assert.False(IsSeen("SpeakingPanel"));
        stage.Release();

        List<bool> offered = [];
        for (var page = 0; page < 4; page++)
        {
            if (page > 0) SwipeOn();
            stage.Advance(0.6);
            offered.Add(IsSeen("SpeakingPanel") || stage.CanTap(Record));
        }

        Assert.Equal([true, false, false, true], offered);
    }

    [Fact]
    public void The_panel_follows_the_finger_but_stays_on_the_screen()
    {
        OpenSpeaking(1, 1);
        stage.Until(() => stage.CanTap(Record));

        stage.Drag(Record, new Vector2(900, 600));
        Assert.InRange(Vector2.Distance(new(900, 600), stage.PointOf(Record)), 0, 1);

        stage.Drag(Record, new Vector2(0, 1079));
        Assert.Equal(Screen.WorldRect.Min.X, Panel.Owner.WorldBounds.Min.X, 0.01);
        Assert.Equal(Screen.WorldRect.Max.Y, Panel.Owner.WorldBounds.Max.Y, 0.01);
        Assert.False(Microphone.IsRecording);
        Assert.Equal(0, Book.CurrentPaper);
    }

    [Theory]
    [InlineData("microphone", "No microphone can be heard")]
    [InlineData("permission", "Zur cannot hear you yet")]
    [InlineData("server", "No stars just now")]
    public void When_something_is_missing_the_child_is_told_once_and_reads_on(string missing, string title)
    {
        if (missing == "microphone") stage.UnplugMicrophone();
        else if (missing == "permission") Refuse();
        else ServerSettings.UseServer("http://127.0.0.1:1");
        OpenSpeaking(1, 1);
        stage.Advance(1);
        Assert.Null(Toast);

        for (var attempt = 0; attempt < 2; attempt++)
        {
            stage.TapWhenThere(Record);
            stage.Until(() => stage.CanTap(Record));
        }

        Assert.Equal(title, Toast);
        SwipeOn();
        Assert.Equal("0-0 1-0", Narrated);
        stage.Advance(7.5);
        Assert.Null(Toast);

        static void Refuse()
        {
            Permissions.Platform = new Parent { Allows = _ => false };
            SupportSystem.Require<IPermissionService>(SupportSystem.ServiceIDs.PermissionService).RequestMicrophonePermission(null);
        }
    }

    [Fact]
    public void An_attempt_ends_when_the_child_turns_to_another_window()
    {
        OpenSpeaking(1);
        stage.TapWhenThere(Record);
        stage.UntilHeard(() => Microphone.IsRecording);

        AppVisibilityState.Set(hidden: true);
        stage.Step();
        Assert.False(Microphone.IsRecording);

        AppVisibilityState.Set(hidden: false);
        scoring.Say(90);
        Assert.Equal("three", Star);
    }

    [Fact]
    public void An_attempt_does_not_follow_the_child_to_a_page_without_text()
    {
        OpenSpeaking(1, 0);
        stage.Until(() => stage.CanTap(Record));

        // One finger is on the page before the other taps the microphone.
        stage.Press(new Vector2(1200, 600), finger: 1);
        stage.Tap(Record);
        stage.UntilHeard(() => Microphone.IsRecording);
        stage.Move(new Vector2(600, 600), seconds: 0.1, finger: 1);
        stage.Release(finger: 1);
        stage.Until(() => Book.CurrentPaper == 1);
        stage.Advance(0.3);

        Assert.False(Microphone.IsRecording);
        Assert.True(stage.CanTap("MenuButton"));
        stage.Advance(8);
        Assert.False(IsSeen("SpeakingPanel"));
    }

    [Fact]
    public void Who_holds_the_microphone_while_speaking_is_heard_once()
    {
        OpenSpeaking(1);
        stage.Until(() => stage.CanTap(Record));
        var finger = stage.PointOf(Record);
        stage.Press(Record);
        stage.Advance(0.4);
        stage.UntilHeard(() => Microphone.IsRecording);
        stage.Move(finger + new Vector2(-60, 60), seconds: 0.5);
        Assert.True(Microphone.IsRecording);
        stage.Until(() => !Microphone.IsRecording);
        scoring.Reply(question: 1, score: 90);
        stage.Until(() => Star == "threeDone");

        stage.Release();
        stage.Advance(1);

        Assert.Equal((false, "threeDone"), (Microphone.IsRecording, Star));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.5)]
    public void Who_drags_the_microphone_away_is_not_recorded_and_keeps_the_stars(double rest)
    {
        OpenSpeaking(1);
        scoring.Say(90);
        stage.Until(() => Star == "threeDone" && stage.CanTap(Record));

        stage.Press(Record);
        stage.Advance(rest);
        stage.Move(new Vector2(1000, 500), seconds: 1);
        stage.Release();
        stage.Advance(1);

        Assert.False(Microphone.IsRecording);
        Assert.StartsWith("three", Star);
        scoring.Say(30);
        Assert.Equal("one", Star);
    }

    [Fact]
    public void A_server_that_goes_between_two_attempts_takes_no_stars_away()
    {
        OpenSpeaking(1);
        scoring.Say(90);

        scoring.Dispose();
        stage.UntilHeard(() => stage.Logged.Any(entry => entry.Text.Contains("error type: NETWORK")));
        stage.Advance(5);

        Assert.StartsWith("three", Star);
        Assert.Null(Toast);
    }

    [Fact]
    public void Leaving_in_the_middle_of_an_attempt_closes_the_microphone()
    {
        OpenSpeaking(1);
        stage.TapWhenThere(Record);
        stage.UntilHeard(() => Microphone.IsRecording);

        reader.Owner.DestroyNow();
        stage.Advance(5);

        Assert.False(Microphone.IsRecording);
        stage.ExpectNoErrors();
    }

    bool IsSeen(string name) => reader.Owner.Find(name)!.Require<CanvasGroup>().Alpha > 0;

    void OpenSpeaking(params int[] blocksOfPages)
    {
        Write(blocksOfPages);
        Open(StoryMode.Speaking);
    }
}
