using Pivran.Game.RidozAzo;

namespace Pivran.Games.Tests;

public sealed class JuiceForTheBeeTests
{
    const string Address = "RidozAzo";
    const string Cat = """{"answer_rights":["@animals/cat"],"answer_other":["@animals/dog","@animals/pig"]}""";

    [Fact]
    public void Each_word_is_asked_three_times_and_the_kinds_of_fruit_come_round()
    {
        using var stage = Play("""{"answer_rights":["@animals/cat","@animals/dog","@animals/pig","@animals/hen"]}""");
        var kinds = new List<FruitType>();
        foreach (var word in new[] { "cat", "dog", "pig", "hen" })
        {
            var offered = new HashSet<string>();
            for (var fruit = 0; fruit < 3; fruit++)
            {
                stage.Until(() => Slot(stage, right: true).IsOpen);
                offered.UnionWith(Slots(stage).Select(WordOf));
                kinds.Add(Slot(stage, right: true).CurrentFruitBasket.FruitType);
                Assert.Equal(word, WordOf(Slot(stage, right: true)));
                stage.Tap(Slot(stage, right: true).Owner);
            }

            Assert.Equal(3, offered.Count);
            Assert.Equal(3, stage.Sounds.Count(sound => sound == word));
        }

        stage.ExpectEnd(completed: true);
        Assert.All(kinds.Chunk(3), turn => Assert.Single(turn.Distinct()));
        Assert.Equal((3, kinds[0]), (kinds.Distinct().Count(), kinds[^1]));
        Assert.Equal(4, stage.Sounds.Count(sound => sound == "JuiceForTheBee/whirr"));
    }

    [Fact]
    public void The_speaker_does_not_delay_the_pulse_and_only_the_right_fruit_ends_it()
    {
        using var stage = Play(Cat);
        var right = Slot(stage, right: true);
        var wrong = Slot(stage, right: false);
        stage.Advance(5);
        stage.Tap("Speaker");
        stage.Advance(2.1);
        Assert.Equal("Guiding", stage.StateName);

        stage.Tap(wrong.Owner);
        stage.Until(() => right.IsOpen);
        Assert.Equal(("cat", true, false), (stage.Sounds[^1], right.IsPulsing, wrong.IsOpen));

        stage.ExpectState("Guiding");
        stage.Tap(right.Owner);
        stage.ExpectState("PreGamePlay");
        stage.ExpectState("GamePlay");
        Assert.Equal((Vector2.One, true), (right.Owner.Scale, wrong.IsOpen));
    }

    [Fact]
    public void A_speaker_that_ends_while_a_fruit_is_judged_stays_closed()
    {
        using var stage = Play(Cat);
        stage.Tap("Speaker");
        stage.Tap(Slot(stage, right: false).Owner);
        stage.Advance(2);

        Assert.False(stage.CanTap("Speaker"));
    }

    [Fact]
    public void Unknown_words_are_never_drawn_and_a_word_without_two_others_is_skipped()
    {
        using var stage = Play("""
            {"answer_rights":["@animals/hen"],"answer_other":["@animals/dog"]},
            {"answer_rights":[1,"@animals/cat"],"answer_other":[2,3,4,5,"@animals/cat","@animals/dog","@animals/pig"]}
            """);

        Assert.Equal(["cat", "dog", "pig"], Slots(stage).Select(WordOf).Order());
        Assert.Equal(1, stage.Game.Require<RidozAzoAdapter>().GetMaxTurn());
    }

    [Fact]
    public void The_game_ends_also_when_the_last_drink_never_reports_its_end()
    {
        using var stage = Play(Cat);
        var bee = stage.Shown("Bee").Require<SkeletonGraphic>();
        stage.PlayAtRandom(stage.Game, until: () => bee.CurrentAnimation == "drinkAndWave");
        bee.TimeScale = 0;

        stage.ExpectEnd(completed: true);
    }

    static Stage Play(string entries)
    {
        var stage = Stage.Play(Address, $$"""{"data":[{{entries}}]}""");
        stage.ExpectState("GamePlay");
        return stage;
    }

    static List<AnswerController> Slots(Stage stage) => stage.Game.GetAllInChildren<AnswerController>();

    static AnswerController Slot(Stage stage, bool right) => Slots(stage).First(slot => slot.IsCorrect == right);

    static string WordOf(AnswerController slot) => slot.Owner.GetInChildren<Text>()!.Value;
}
