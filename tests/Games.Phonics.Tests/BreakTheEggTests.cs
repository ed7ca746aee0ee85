using Pivran.Game.BreakTheEgg;

namespace Pivran.Games.Tests;

public sealed class BreakTheEggTests
{
    const string Address = "BreakTheEgg", Hint = "BreakTheEgg/who-is-inside", Crack = "BreakTheEgg/crack";

    [Fact]
    public void The_tenth_knock_hatches_the_word_and_three_words_end_the_game()
    {
        using var stage = Play();
        Assert.Equal(["A", "B", "C"], Eggs(stage).Select(egg => egg.TypeEgg).Order());
        for (var egg = 0; egg < 3; egg++)
        {
            stage.ExpectState("GamePlay");
            Knock(stage, 9);
            Assert.Equal("GamePlay", stage.StateName);
            Knock(stage, 1);
            Assert.Equal("ResultKnockEgg", stage.StateName);
        }

        Assert.Equal(30, stage.Sounds.Count(sound => sound == "m"));
        Assert.Equal(
            ["<color=red>m</color>ilk", "<color=red>m</color>onkey", "<color=red>m</color>oon"],
            Eggs(stage).Select(egg => egg.Word.Require<Text>().Value).Order());
        stage.ExpectEnd(completed: true);
    }

    [Fact]
    public void Eggs_swap_only_until_the_first_knock()
    {
        using var stage = Play();
        var first = Middle(stage);
        var place = first.Owner.Position;
        var other = Eggs(stage).Find(egg => egg != first)!;
        stage.Tap(other.Owner);
        stage.Advance(0.6);
        Assert.True(Vector2.Distance(place, other.Owner.Position) < 0.01f);

        Knock(stage, 1);
        stage.Tap(first.Owner);
        stage.Advance(0.6);
        Assert.Same(other, Middle(stage));
        Assert.Single(stage.Sounds, Crack);
    }

    [Fact]
    public void The_hint_repeats_until_a_tap_which_may_knock_but_never_swaps()
    {
        using var stage = Play();
        var first = Middle(stage);
        stage.Advance(17.6);
        Assert.Equal(2, stage.Sounds.Count(sound => sound == Hint));

        stage.Tap(Eggs(stage).Find(egg => egg != first)!.Owner);
        Assert.Equal(("GamePlay", first), (stage.StateName, Middle(stage)));

        Knock(stage, 9);
        stage.ExpectState("Guiding");
        Knock(stage, 1);
        Assert.Equal("ResultKnockEgg", stage.StateName);
    }

    [Theory]
    [InlineData("Cat", "cat", "<color=red>cat</color>")]
    [InlineData("a$1a$1", "$1", "a<color=red>$1</color>a<color=red>$1</color>")]
    [InlineData("a b", " ", "a b")]
    public void Every_occurrence_is_coloured_as_the_target_is_written(string word, string target, string expected)
    {
        using var stage = new Stage();
        var label = new SceneObject("Label").Add(new Text { Value = word });
        ChangeColor.ChangeColorOfCharacter(label, target, "red");
        Assert.Equal(expected, label.Value);
    }

    static Stage Play()
    {
        var stage = Stage.Play(Address);
        stage.ExpectState("GamePlay");
        stage.Advance(0.6);
        return stage;
    }

    static List<ButtonEggController> Eggs(Stage stage) => stage.Game.GetAllInChildren<ButtonEggController>();

    static ButtonEggController Middle(Stage stage) => Eggs(stage).Single(egg => egg.IsCorrect);

    static void Knock(Stage stage, int times)
    {
        for (var knock = 0; knock < times; knock++) stage.Tap(Middle(stage).Owner);
    }
}
