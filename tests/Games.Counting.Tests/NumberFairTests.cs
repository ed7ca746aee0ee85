using Pivran.Course;
using Pivran.Game.ZorezudOvozove;

namespace Pivran.Games.Tests;

public sealed class NumberFairTests
{
    const string Address = "ZorezudOvozove", Question = "NumberFair/how-many";
    const string ThreeApples = """{"data":[{"number_question":3,"answer":["@apple"]}]}""";

    public static TheoryData<string> LessonConfigurations => [..
        Directory.GetFiles(Path.Combine(TestServer.Repository, "library"), "number-fair.json", SearchOption.AllDirectories)
            .Select(File.ReadAllText)];

    [Fact]
    public void Each_word_of_each_entry_is_a_turn_that_shows_its_number_of_pictures_on_the_tray()
    {
        using var stage = Stage.Play(Address, """
            {"data":[{"number_question":2,"answer":["@cat","@dog"]},{"number_question":4,"answer":[]},
                     {"number_question":10,"answer":["@star"]},{"number_question":1,"answer":["@egg"]}]}
            """);

        (int, string, string)[] turns = [(2, "two", "cat"), (2, "two", "dog"), (10, "ten", "star"), (1, "one", "egg")];
        foreach (var (count, word, picture) in turns)
        {
            stage.ExpectState("GamePlay");
            var things = stage.Shown("Things").GetAllInChildren<Image>();
            Assert.Equal(word, stage.Shown("Word").Require<Text>().Value);
            Assert.Equal(Enumerable.Repeat((picture, 1f), count), things.Select(thing => (thing.Sprite!.Name, thing.Alpha)));
            Assert.Equal(count, things.Select(thing => thing.Owner.Position).Distinct().Count());
            Assert.All(things, thing => Assert.InRange(thing.Owner.Position.Y, -2.1f, 2.4f));

            stage.Tap(Buttons(stage).Single(button => Label(button).Value == $"{count}").Owner);
            stage.ExpectState("NextTurn");
            Assert.Equal(["tap", $"NumberFair/ding", word], stage.Sounds.TakeLast(3));
        }

        stage.ExpectEnd(completed: true);
        Assert.True(((LessonEndGameData)stage.Endings[0].Data!).ShowAnimationEndGame);
        Assert.False(SoundManager.Instance.isMusicPlaying());
    }

    [Theory]
    [MemberData(nameof(LessonConfigurations))]
    public void The_lessons_of_the_library_play_to_their_end(string config)
    {
        using var stage = Stage.Play(Address, config);

        AnswerEveryTurn(stage);

        stage.ExpectEnd(completed: true);
    }

    [Fact]
    public void Every_turn_offers_its_number_among_three_other_digits_in_any_place()
    {
        var words = string.Join(',', Enumerable.Repeat("\"@cat\"", 60));
        using var stage = Stage.Play(Address, $$"""{"data":[{"number_question":5,"answer":[{{words}}]}]}""");

        var adapter = stage.Game.Require<Adapter>();
        var turns = Enumerable.Range(0, 60).Select(turn => adapter.GetData<DataTurn>(turn).ListAnswer).ToList();

        Assert.All(turns, answers => Assert.Equal(4, answers.DistinctBy(answer => answer.NumberAnswer).Count()));
        Assert.All(turns, answers => Assert.Equal("5", answers.Single(answer => answer.IsCorrect).NumberAnswer));
        var offered = turns.SelectMany(answers => answers).Select(answer => answer.NumberAnswer);
        Assert.Equal("123456789", string.Concat(offered.Distinct().Order()));
        Assert.Equal([0, 1, 2, 3], turns.Select(answers => answers.FindIndex(answer => answer.IsCorrect)).Distinct().Order());
    }

    [Fact]
    public void The_numbers_wait_for_the_voice_and_a_wrong_one_is_refused_and_put_back()
    {
        using var stage = Stage.Play(Address, ThreeApples);
        stage.Until(() => stage.Sounds.Contains($"NumberFair/count"));
        stage.Advance(1.5);
        Assert.False(AnythingIsOpen(stage));

        stage.ExpectState("GamePlay");
        var wrong = Wrong(stage);
        var rest = (wrong.Owner.Position, wrong.Owner.Scale, Label(wrong).Color);
        stage.Tap(wrong.Owner);
        stage.Until(() => stage.Sounds.Contains("wrong"));
        stage.Advance(0.1);
        Assert.NotEqual(rest.Color, Label(wrong).Color);
        Assert.NotEqual(rest.Position, wrong.Owner.Position);
        Assert.False(AnythingIsOpen(stage));

        stage.Until(() => AnythingIsOpen(stage));
        Assert.Equal(rest, (wrong.Owner.Position, wrong.Owner.Scale, Label(wrong).Color));
        Assert.Equal("GamePlay", stage.StateName);
    }

    [Theory]
    [InlineData(2, false)]
    [InlineData(3, true)]
    [InlineData(6, true)]
    public void From_the_third_wrong_tap_the_right_number_pulses_until_it_is_tapped(int wrongTaps, bool pulses)
    {
        using var stage = Ready();
        for (var tap = 0; tap < wrongTaps; tap++)
        {
            stage.Tap(Wrong(stage).Owner);
            stage.Until(() => AnythingIsOpen(stage));
        }

        Assert.Equal(pulses, Pulses(stage));
        stage.Advance(7);
        Assert.Equal(pulses ? "GamePlay" : "Guiding", stage.StateName);

        stage.Tap(Right(stage).Owner);
        stage.ExpectState("NextTurn");
        Assert.False(Pulses(stage));
    }

    [Fact]
    public void Seven_idle_seconds_bring_a_hint_of_three_again_and_again()
    {
        using var stage = Ready();
        stage.Advance(5);
        stage.Tap("Speaker");

        // Watching the button takes one second each time.
        foreach (var idleSecondsLeft in new[] { 7, 6 })
        {
            Assert.Equal(idleSecondsLeft, SecondsUntil(stage, "Guiding"), tolerance: 0.1);
            Assert.True(Pulses(stage));
            Assert.Equal(2, SecondsUntil(stage, "GamePlay"), tolerance: 0.1);
            Assert.False(Pulses(stage));
        }
    }

    [Fact]
    public void A_tap_during_the_hint_ends_it_and_is_judged_once()
    {
        using var stage = Ready();
        stage.ExpectState("Guiding");
        stage.Advance(0.2);

        stage.Tap(Wrong(stage).Owner);

        Assert.Equal("GamePlay", stage.StateName);
        Assert.False(Pulses(stage));
        Assert.Single(stage.Sounds, "wrong");
    }

    [Fact]
    public void The_speaker_does_not_interrupt_itself_but_an_answer_does()
    {
        using var stage = Ready();
        stage.Tap("Speaker");
        stage.Tap("Speaker");
        Assert.Single(stage.Sounds, Question);
        Assert.True(SoundManager.Instance.isFxPlaying());

        stage.Tap(Wrong(stage).Owner);
        Assert.False(SoundManager.Instance.isFxPlaying());

        stage.Until(() => stage.CanTap("Speaker"));
        stage.Tap("Speaker");
        Assert.Equal(2, stage.Sounds.Count(sound => sound == Question));
    }

    [Fact]
    public void The_speaker_takes_a_tap_beside_its_icon_too()
    {
        using var stage = Ready();

        stage.Tap(stage.PointOf("Speaker") - new Vector2(65, 0));

        Assert.Contains(Question, stage.Sounds);
    }

    [Fact]
    public void Of_two_fingers_only_the_first_to_lift_answers()
    {
        using var stage = Ready();
        stage.Press(Wrong(stage).Owner, finger: 1);
        stage.Press(Right(stage).Owner, finger: 2);

        stage.Release(finger: 1);
        stage.Release(finger: 2);
        stage.Advance(2);

        Assert.Equal("GamePlay", stage.StateName);
        Assert.DoesNotContain($"NumberFair/ding", stage.Sounds);
    }

    [Fact]
    public void The_friends_act_on_what_they_hear_and_then_rest_again()
    {
        using var stage = Ready();
        var casie = stage.Shown("CasieBody").Require<SkeletonGraphic>();

        stage.Tap("Speaker");

        Assert.Equal("talk", casie.CurrentAnimation);
        stage.Until(() => casie.CurrentAnimation == "idle", seconds: 6);
    }

    [Fact]
    public void Scenery_answers_a_touch_and_changes_nothing()
    {
        using var stage = Ready();

        stage.Tap("Thing2");
        stage.Tap("Casie");
        stage.Tap(stage.PointOf("BigWheel"));

        Assert.Equal(["pop", "boing", "tap"], stage.Sounds.TakeLast(3));
        Assert.InRange(SecondsUntil(stage, "Guiding"), 6, 7);
    }

    [Theory]
    [InlineData("Init")]
    [InlineData("Intro")]
    [InlineData("Guiding")]
    [InlineData("NextTurn")]
    [InlineData("EndGame")]
    public void Wherever_a_game_is_left_the_next_starts_from_its_first_turn_and_ends_once(string state)
    {
        using var stage = Stage.Play(Address, ThreeApples);
        if (state is "NextTurn" or "EndGame") AnswerEveryTurn(stage);
        if (state is "EndGame") stage.ExpectEnd(completed: true);
        stage.ExpectState(state);

        stage.StartGame(Address, """{"data":[{"number_question":2,"answer":["@cat","@dog"]}]}""");
        Assert.Equal(4.6, SecondsUntil(stage, "GamePlay"), tolerance: 0.2);
        AnswerEveryTurn(stage);

        stage.ExpectEnd(completed: true);
        Assert.Equal(2, stage.Sounds.Count(sound => sound == "two"));
    }

    [Theory]
    [InlineData("{}")]
    [InlineData("""{"data":[{"number_question":3,"answer":[]}]}""")]
    [InlineData("""{"data":[{"number_question":3}]}""")]
    [InlineData("""{"data":[{"number_question":0,"answer":["@cat"]}]}""")]
    [InlineData("""{"data":[{"number_question":11,"answer":["@cat"]}]}""")]
    [InlineData("""{"data":[{"number_question":3,"answer":[99]}]}""")]
    [InlineData("""{"data":[{"number_question":3,"answer":["@phonics/b"]}]}""")]
    public void Content_that_cannot_be_counted_closes_the_game_without_completing_it(string config)
    {
        using var stage = Stage.Play(Address, config);

        stage.ExpectEnd(completed: false);
        stage.ExpectLogged("cannot be played");
    }

    static Stage Ready()
    {
        var stage = Stage.Play(Address, ThreeApples);
        stage.ExpectState("GamePlay");
        return stage;
    }

    /// <summary>Counts the pictures as a child would.</summary>
    static void AnswerEveryTurn(Stage stage)
    {
        for (var turn = 0; turn < stage.Game.Require<Adapter>().GetMaxTurn(); turn++)
        {
            stage.ExpectState("GamePlay");
            var count = stage.Shown("Things").GetAllInChildren<Image>().Count(thing => thing.Alpha > 0);
            stage.Tap(Buttons(stage).Single(button => Label(button).Value == $"{count}").Owner);
            stage.ExpectState("NextTurn");
        }
    }

    static double SecondsUntil(Stage stage, string state)
    {
        var start = Clock.Time;
        stage.ExpectState(state);
        return Clock.Time - start;
    }

    /// <summary>Watches the right button for one second, of which the first third is left for settling.</summary>
    static bool Pulses(Stage stage)
    {
        stage.Advance(1 / 3.0);
        List<float> scales = [];
        for (var frame = 0; frame < 40; frame++)
        {
            stage.Step();
            scales.Add(Right(stage).Owner.Scale.X);
        }

        Assert.Equal(1, scales.Min(), tolerance: 0.01);
        return scales.Max() > 1.19f;
    }

    static IEnumerable<AnswerController> Buttons(Stage stage) => stage.Game.GetAllInChildren<AnswerController>();

    static AnswerController Right(Stage stage) => Buttons(stage).Single(button => Label(button).Value == "3");

    static AnswerController Wrong(Stage stage) => Buttons(stage).First(button => Label(button).Value != "3");

    static Text Label(AnswerController button) => button.Owner.GetInChildren<Text>()!;

    static bool AnythingIsOpen(Stage stage) =>
        stage.CanTap("Speaker") || Buttons(stage).Any(button => stage.CanTap(button.Owner));
}
