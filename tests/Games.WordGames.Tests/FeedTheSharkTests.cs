using Pivran.Course;
using Pivran.Model.Game.Play;
using Pivran.Tools;
using Pivran.XQ5.BERV01FeedTheShark;

namespace Pivran.Games.Tests;

public sealed class FeedTheSharkTests
{
    const string Game = "FeedTheShark";
    const string CatOnly = """{"data":[{"question_data":["@cat"],"answer_w":["@dog"]}]}""";

    [Fact]
    public void Three_fish_of_each_word_are_eaten_and_then_the_shark_ends_the_game_itself()
    {
        using var stage = Stage.Play(Game, """{"data":[{"question_data":["@rabbit","@phonics/s"],"answer_w":["@dog"]}]}""");

        foreach (var (turn, word) in new[] { "rabbit", "s" }.Index())
        {
            stage.ExpectState("IntroGame");
            Assert.Equal($"{3 * turn}/6", Count(stage));
            Assert.Equal(new[] { "dog", "dog", word, word }, Fishes(stage).Select(fish => fish.FishData.text).Order());
            FeedOneTurn(stage);
        }

        stage.ExpectEnd(completed: true);
        Assert.Equal("6/6", Count(stage));
        Assert.Equal("shark happy", stage.Shown("Swimmers/Shark/Body").Require<SkeletonGraphic>().CurrentAnimation);
        Assert.False(((LessonEndGameData)stage.Endings[0].Data!).ShowAnimationEndGame);
        Assert.False(SoundManager.Instance.isMusicPlaying());
        Assert.Equal(
            ["lagoon", "title", "find-word", "more", "find-sound", "full"],
            stage.Sounds.Where(sound => sound.StartsWith(Game)).Select(Path.GetFileName)
                .Where(sound => sound is not ("blub" or "chomp")));
    }

    [Fact]
    public void A_wrong_fish_says_its_own_word_and_comes_round_again_uneaten()
    {
        using var stage = Stage.Play(Game, CatOnly);
        var dog = Catchable(stage, right: false);

        stage.Tap(dog.Owner);
        stage.Tap(stage.PointOf(dog.Owner));
        stage.Until(() => dog.IsOpen);
        stage.Until(() => stage.CanTap(dog.Owner));

        Assert.Equal(["wrong", "dog"], stage.Sounds.Where(sound => sound is "wrong" or "dog" or $"{Game}/chomp"));
        Assert.Equal("0/3", Count(stage));
    }

    [Fact]
    public void A_held_fish_stands_still_and_is_judged_when_the_finger_lifts()
    {
        using var stage = Stage.Play(Game, CatOnly);
        var cat = Catchable(stage, right: true);

        stage.Press(cat.Owner);
        var held = cat.Owner.Position;
        stage.Advance(20);
        Assert.Equal((held, "0/3", 0f), (cat.Owner.Position, Count(stage), Hand(stage).Alpha));

        stage.Release();
        stage.Until(() => Count(stage) == "1/3", seconds: 2);
        Assert.False(cat.Owner.ActiveSelf);
    }

    [Fact]
    public void Fish_are_not_judged_before_the_word_has_been_said()
    {
        using var stage = Stage.Play(Game, CatOnly);
        stage.Until(() => stage.Sounds.Contains("cat"));
        var fish = Fishes(stage).First(fish => Screen.WorldRect.Contains(fish.TextFish.Owner.Position));

        stage.Tap(stage.PointOf(fish.TextFish.Owner));

        Assert.Equal(("IntroGame", false), (stage.StateName, fish.IsPlaying));
        stage.ExpectSound("blub");
    }

    [Fact]
    public void An_idle_child_is_shown_a_right_fish_until_a_skip_or_a_press_ends_it()
    {
        using var stage = Stage.Play(Game, CatOnly);
        stage.ExpectState("PlayGame");
        Assert.False(stage.CanTap("Skip"));

        stage.Until(() => Hand(stage).Alpha == 1);
        var shown = Fishes(stage).MinBy(fish => Vector2.Distance(fish.TextFish.Owner.Position, Hand(stage).Owner.Position))!;
        Assert.True(shown.FishData.isCorrect);
        Assert.Equal(shown.FishDirection == BERV01FishDirection.Right ? 180 : 0, Hand(stage).Owner.Yaw);
        Assert.Equal(0, Swimming(stage));

        stage.Tap("Skip");
        stage.Advance(0.2);
        Assert.Equal((0, 4), (Hand(stage).Alpha, Swimming(stage)));

        stage.Until(() => Hand(stage).Alpha == 1);
        stage.Press(Catchable(stage, right: true).Owner);
        stage.Advance(0.2);
        Assert.Equal((0, 3), (Hand(stage).Alpha, Swimming(stage)));
    }

    [Fact]
    public void The_hand_comes_while_the_first_right_fish_pass_and_not_a_lap_later()
    {
        for (var seed = 1; seed <= 12; seed++)
        {
            using var stage = Stage.Play(Game, seed: seed);
            stage.ExpectState("PlayGame");
            stage.Until(() => Hand(stage).Alpha > 0, seconds: 7, what: $"the hand with seed {seed}");
        }
    }

    [Fact]
    public void A_turn_waits_for_every_shark_when_two_fish_are_tapped_at_once()
    {
        using var stage = Stage.Play(Game, """{"data":[{"question_data":["@cat","@dog"],"answer_w":[]}]}""");
        stage.Tap(Catchable(stage, right: true).Owner);
        stage.Until(() => Fishes(stage).Count(fish => IsCatchable(fish, right: true)) == 2, seconds: 120);

        stage.Tap(Catchable(stage, right: true).Owner);
        stage.Tap(Catchable(stage, right: true).Owner);
        Assert.Equal(2, Sharks(stage));

        stage.ExpectState("NextTurn");
        Assert.Equal((0, "3/6"), (Sharks(stage), Count(stage)));
        FeedOneTurn(stage);
        stage.ExpectEnd(completed: true);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void A_child_who_taps_and_holds_anywhere_still_gets_to_the_end(int seed)
    {
        using var stage = Stage.Play(Game, seed: seed);
        var child = new Random(seed);

        for (var touch = 0; touch < 3000 && stage.Endings.Count == 0; touch++)
        {
            stage.Press(new Vector2(child.NextSingle(), child.NextSingle()) * Screen.Size);
            stage.Step(child.Next(20));
            stage.Release();
        }

        stage.ExpectEnd(completed: true);
        Assert.Equal("6/6", Count(stage));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_game_left_in_the_middle_falls_silent_and_the_next_ones_start_from_nothing(bool duringABite)
    {
        using var stage = Stage.Play(Game, CatOnly);
        if (duringABite)
        {
            stage.Tap(Catchable(stage, right: true).Owner);
            stage.Until(() => Count(stage) == "1/3");
            stage.Tap(Catchable(stage, right: true).Owner);
        }

        stage.Game.DestroyNow();
        stage.Sounds.Clear();
        stage.Advance(5);
        Assert.Empty(stage.Sounds);

        for (var game = 0; game < 2; game++)
        {
            stage.StartGame(Game, CatOnly);
            stage.ExpectState("PlayGame");
            Assert.Equal("0/3", Count(stage));
            FeedOneTurn(stage);
            stage.ExpectEnd(completed: true);
        }
    }

    [Theory]
    [InlineData("""[{"question_data":["@cat"],"answer_w":["@dog","@pig"]}]""", "dog dog dog dog pig pig pig")]
    [InlineData("""[{"question_data":["@cat"],"answer_w":["@cat","@dog","@dog","@pig"]}]""", "dog dog dog dog dog pig pig")]
    [InlineData("""[{"question_data":["@cat"],"answer_w":["@cat"]},{"question_data":["@cat","@cow"],"answer_w":["@pig"]}]""",
        "cow cow cow cow cow cow cow")]
    public void Wrong_fish_take_the_entrys_other_words_in_turn_or_else_the_other_questions(string entries, string expected)
    {
        using var stage = new Stage();
        var adapter = new BERV01FTSAdapter();

        adapter.SetData<GameModel>(GameSample.Model($$"""{"data":{{entries}}}"""));

        var fishes = adapter.GetData<BERV01FTSInitStateData>(0).ListData.ToLookup(fish => fish.isCorrect, fish => fish.text);
        Assert.Equal(["cat", "cat", "cat"], fishes[true]);
        Assert.Equal(expected.Split(' '), fishes[false].Order());
    }

    [Theory]
    [InlineData("""{"data":[]}""")]
    [InlineData("""{"data":[{"question_data":["@cat"]}]}""")]
    [InlineData("""{"data":[{"question_data":["@cat"],"answer_w":["@cat"]}]}""")]
    [InlineData("""{"data":[{"question_data":["@cat"],"answer_w":[99]}]}""")]
    public void Content_that_cannot_be_played_closes_the_game_without_completing_it(string config)
    {
        using var stage = Stage.Play(Game, config);

        stage.ExpectEnd(completed: false);
        stage.ExpectLogged("cannot be played");
    }

    static void FeedOneTurn(Stage stage)
    {
        for (var bite = 0; bite < 3; bite++) stage.Tap(Catchable(stage, right: true).Owner);
    }

    static BERV01FTSFish Catchable(Stage stage, bool right)
    {
        BERV01FTSFish? found = null;
        stage.Until(() => (found = Fishes(stage).Find(fish => IsCatchable(fish, right))) is not null, what: "a fish to tap");
        return found!;
    }

    static bool IsCatchable(BERV01FTSFish fish, bool right) =>
        fish.IsOpen && fish.FishData.isCorrect == right && Screen.WorldRect.Contains(fish.TextFish.Owner.Position);

    /// <summary>How many fish move within the next moment.</summary>
    static int Swimming(Stage stage)
    {
        var before = Fishes(stage).ToDictionary(fish => fish, fish => fish.Owner.Position);
        stage.Advance(0.1);
        return before.Count(fish => fish.Key.Owner.Position != fish.Value);
    }

    static List<BERV01FTSFish> Fishes(Stage stage) => stage.Game.GetAllInChildren<BERV01FTSFish>();

    static int Sharks(Stage stage) =>
        stage.Shown("Swimmers").Children.Count(child => child is { Name: "Shark", ActiveSelf: true });

    static string Count(Stage stage) => stage.Shown("Count").Require<Text>().Value;

    static CanvasGroup Hand(Stage stage) => stage.Shown("Hand").Require<CanvasGroup>();
}
