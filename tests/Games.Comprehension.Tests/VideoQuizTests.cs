using Newtonsoft.Json;
using Pivran.Game.VideoInteractiveMultipleChoice;
using Pivran.Model.Game.Play;
using Pivran.Support.NativeBridge;
using Pivran.Tools;

namespace Pivran.Games.Tests;

/// <summary>The quiz on a server of the test's own, with clips of one second.</summary>
public sealed class VideoQuizTests : IDisposable
{
    readonly Stage stage = new();
    readonly TestServer server = TestServer.Empty();
    readonly List<InteractiveTrackingChannel> tracked;

    public VideoQuizTests() => tracked = stage.Hear<InteractiveTrackingChannel>();

    static VideoPlayer Shown => World.Find<VideoDisplay>()!.Player!;

    /// <summary>Such as "view 1, Child 2 wrong".</summary>
    string Tracked => string.Join(", ", tracked.Select(each => each.Type switch
    {
        InteractiveTrackingEventType.QuestionView => $"view {each.QuestionOrder}",
        InteractiveTrackingEventType.AnswerSelect =>
            $"{each.AnswerSource} {each.OptionId} {(each.IsCorrect ? "right" : "wrong")}",
        InteractiveTrackingEventType.QuestionTimeout => $"timeout {each.WaitTimeSeconds}",
        _ => $"seen {each.QuestionsSeen} answered {each.QuestionsAnswered}",
    }));

    string Played => string.Join(' ', stage.Logged.Where(entry => entry.Text.Contains("Play video: "))
        .Select(entry => Path.GetFileNameWithoutExtension(entry.Text.Split(" (loop")[0])));

    public void Dispose()
    {
        stage.Dispose();
        server.Dispose();
    }

    [FilmFact]
    public void The_answer_picks_the_clip_and_a_wrong_one_is_locked_when_the_question_comes_again()
    {
        Start(Clip("intro"), Turn("b", order: 2, pauseAt: 0.5f), Turn("a", order: 1));

        stage.TapWhenThere("Word1");
        stage.ExpectState("Wrong");
        stage.Until(() => stage.CanTap("Word2"));
        Assert.False(stage.CanTap("Word1"));
        Assert.False(stage.CanTap("Word3"));
        stage.Tap("Word2");

        stage.ExpectState("Finish");
        stage.ExpectState("Question");
        Assert.Equal(0.5, Shown.Time, 0.05);
        stage.TapWhenThere("Word2");
        stage.ExpectEnd(completed: true);

        Assert.Equal("intro a-wrong a-right a-end b-right b-end", Played);
        Assert.Equal("view 1, Child 1 wrong, view 1, Child 2 right, view 2, Child 2 right, seen 2 answered 2", Tracked);
        Assert.Single(server.Requests, request => request.Path.EndsWith("a-right.mp4"));
    }

    [FilmFact]
    public void An_inline_question_holds_its_clip_until_it_is_right_and_a_child_who_waits_is_answered_for()
    {
        var inline = new { timestamp = 0.3, text = "Yes?", answers = Answers(right: 1) };
        Start(new { path = Clip("intro"), inline_questions = new[] { inline } }, Turn("a"));

        stage.TapWhenThere("Word1");
        stage.Until(() => stage.CanTap("Word1"));
        Assert.Equal(0.3, Shown.Time, 0.05);
        stage.Tap("Word2");

        stage.ExpectState("Question");
        stage.Until(() => stage.CanTap("Word2"));
        stage.Advance(9.5);
        Assert.DoesNotContain(stage.Sounds, sound => sound.EndsWith("tap-the-answer"));
        stage.Advance(10);
        Assert.Single(stage.Sounds, sound => sound.EndsWith("tap-the-answer"));
        Assert.Null(World.Find("Hand"));
        stage.Advance(1);
        stage.Shown("Hand");
        stage.ExpectEnd(completed: true);

        Assert.Equal("view 1, Child 1 wrong, Child 2 right, view 2, timeout 30, System 2 right, seen 2 answered 1", Tracked);
    }

    [FilmFact]
    public void An_answer_ends_the_prompt_which_would_talk_over_the_next_clip()
    {
        Start(Clip("intro"), Turn("a"));
        stage.Until(() => Mixer.IsSpeaking);
        stage.ExpectSound("tap-the-answer");

        stage.Tap("Word2");

        Assert.False(Mixer.IsSpeaking);
    }

    [FilmFact]
    public void The_questions_picture_covers_the_video_until_the_next_clip_shows_which_waits_while_the_module_is_hidden()
    {
        server.Put("still.svg", """<svg xmlns="http://www.w3.org/2000/svg" width="16" height="9"/>"""u8.ToArray());
        Start(Clip("intro"), Turn("a", still: "//media/still.svg"));

        stage.TapWhenThere("Word2");
        AppVisibilityState.Set(hidden: true);
        stage.Advance(3);
        stage.Shown("BackgroundImage");
        Assert.Equal(0, Shown.Time);

        AppVisibilityState.Set(hidden: false);
        stage.Advance(0.2);
        Assert.Null(World.Find("BackgroundImage"));
    }

    [FilmTheory]
    [InlineData("intro.mp4", null), InlineData("a-right.mp4", null), InlineData("config.json", null)]
    [InlineData("config.json", """{"first_intro_video":7,"turns":[{}]}""")]
    public void With_a_file_missing_or_unreadable_it_says_so_and_closes(string file, string? content)
    {
        var failures = stage.Hear<InteractiveVideoFailedChannel>();
        var address = Serve(Clip("intro"), Turn("a"));
        Files.Delete(Path.Combine(server.MediaFolder, file));
        if (content is not null) Files.Write(Path.Combine(server.MediaFolder, file), content);
        Launch(address);

        stage.PlayAtRandom(stage.Game, until: () => stage.Endings.Count > 0);

        stage.ExpectEnd(completed: false);
        Assert.Single(failures);
    }

    [Theory]
    [InlineData(-1, null), InlineData(3, null), InlineData(0, "/media/missing.png")]
    public void A_question_without_a_right_answer_on_its_buttons_or_without_its_picture_is_refused(int right, string? still)
    {
        var turn = new
        {
            question = new { answers = Answers(right, count: 4), background_image = still },
            correct_video = "a.mp4",
            wrong_video = "a.mp4",
            end_video = "a.mp4",
        };
        Start("a.mp4", turn);

        stage.ExpectEnd(completed: false);
        Assert.Null(stage.StateName);
    }

    [Theory]
    [InlineData("{}"), InlineData("""{"question":{"audio":"/media/long.ogg"}}""")]
    public void A_turn_without_a_question_or_answers_is_refused_before_anything_else_is_fetched(string turn)
    {
        Launch(server.Put("config.json", System.Text.Encoding.UTF8.GetBytes(
            $$"""{"first_intro_video":"a.mp4","background_music":"/media/music.ogg","turns":[{{turn}}]}""")));

        stage.ExpectEnd(completed: false);
        Assert.Single(server.Requests);
    }

    [Fact]
    public void A_server_that_never_answers_ends_the_load_as_a_failure()
    {
        using var silent = new System.Net.Sockets.TcpListener(System.Net.IPAddress.Loopback, 0);
        silent.Start();
        HttpCall.SilenceLimit = TimeSpan.FromMilliseconds(200);

        Launch($"http://{silent.LocalEndpoint}/config.json");

        stage.ExpectEnd(completed: false);
    }

    [Theory]
    [InlineData("httpx://host/config.json"), InlineData("file:///etc/passwd"), InlineData("")]
    public void Only_http_is_opened(string address)
    {
        Launch(address);
        stage.ExpectEnd(completed: false);
    }

    [Theory]
    [InlineData("/img/a.png", "http://host:8080/img/a.png")]
    [InlineData("HTTPS://other/a.png", "HTTPS://other/a.png")]
    [InlineData("file:///a.mp4", "http://host:8080/file:///a.mp4")]
    public void A_path_leads_from_the_servers_root(string path, string url) =>
        Assert.Equal(url, RemoteContentLoader.ResolveUrl(path, RemoteContentLoader.GetOrigin("http://host:8080/a/config.json")));

    static IEnumerable<object> Answers(int right, int count = 2) =>
        Enumerable.Range(0, count).Select(index => new { text = $"Answer {index}", is_correct = index == right });

    object Turn(string name, int order = 0, float? pauseAt = null, string? still = null) => new
    {
        question_order = order,
        question = new { text = name, answers = Answers(right: 1), question_timestamp = pauseAt, background_image = still },
        correct_video = Clip($"{name}-right"),
        wrong_video = Clip($"{name}-wrong"),
        end_video = Clip($"{name}-end"),
    };

    string Clip(string name)
    {
        NumberedFilm.Make(Path.Combine(server.MediaFolder, $"{name}.mp4"), seconds: 1);
        return $"/media/{name}.mp4";
    }

    string Serve(object intro, params object[] turns) => server.Put(
        "config.json", System.Text.Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(new { first_intro_video = intro, turns })));

    void Start(object intro, params object[] turns) => Launch(Serve(intro, turns));

    void Launch(string address)
    {
        BrowserServices.StartForPictures();
        stage.StartGame("VideoInteractiveMultipleChoice",
            game => game.SetData(new InteractiveVideoLaunchData { ContentPath = address }));
    }
}
