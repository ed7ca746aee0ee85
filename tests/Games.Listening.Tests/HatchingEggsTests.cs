using Pivran.Game.HatchingEggs;

namespace Pivran.Games.Tests;

public sealed class HatchingEggsTests
{
    [Theory]
    [InlineData(5, "5")]
    [InlineData(6, "3")]
    [InlineData(7, "3 4")]
    [InlineData(8, "3 4 5")]
    [InlineData(9, "4 5")]
    [InlineData(10, "5")]
    [InlineData(11, "6")]
    [InlineData(12, "6")]
    public void A_row_never_leaves_one_or_two_eggs_over(int questions, string sizes)
    {
        using var stage = new Stage();
        var drawn = Enumerable.Range(0, 60).Select(_ => HatchingEggAdapter.NextRowSize(questions));
        Assert.Equal(sizes, string.Join(' ', drawn.Distinct().Order()));
    }

    [Fact]
    public void Two_questions_make_no_row()
    {
        using var stage = Play(questions: 2);
        stage.ExpectEnd(completed: false);
    }

    [Fact]
    public void Every_egg_of_a_row_comes_into_view_and_each_right_hen_hatches_the_next()
    {
        using var stage = Play(questions: 11);
        foreach (var size in (int[])[6, 5])
        {
            for (var hatched = 0; hatched < size; hatched++)
            {
                stage.ExpectState("GamePlay");
                stage.Advance(1.2);
                var row = stage.Game.GetAllInChildren<ChickenController>();
                Assert.Equal(size, row.Count);
                Assert.Equal(hatched, stage.Game.GetInChildren<HandleListChickenController>()!.Index);
                Assert.All(row, egg => Assert.True(Screen.WorldRect.Contains(egg.Owner.Find("Chick")!.Position)));
                stage.Tap(Hen(stage, isCorrect: true));
                stage.Until(() => stage.StateName != "GamePlay");
            }
        }

        stage.ExpectEnd(completed: true);
    }

    [Fact]
    public void A_tap_cuts_the_prompt_and_only_doing_nothing_brings_the_hand_and_then_the_prompt_again()
    {
        using var stage = Play(questions: 3);
        stage.ExpectState("GamePlay");
        for (var tap = 0; tap < 4; tap++) stage.Tap(Hen(stage, isCorrect: false));
        stage.Advance(9.5);
        Assert.Equal("GamePlay", stage.StateName);
        Assert.Single(stage.Sounds, "HatchingEggs/which-hen");
        Assert.DoesNotContain("cat", stage.Sounds);

        stage.ExpectState("Guiding");
        stage.ExpectState("GamePlay");
        stage.Advance(3);
        Assert.Equal(["HatchingEggs/which-hen", "cat"], stage.Sounds[^2..]);
    }

    [Fact]
    public void The_hand_waits_as_long_for_the_second_word_as_for_the_first()
    {
        using var stage = Play(questions: 3);
        stage.ExpectState("GamePlay");
        stage.Tap(Hen(stage, isCorrect: true));
        stage.ExpectState("NextTurn");
        stage.ExpectState("GamePlay");

        stage.Advance(9.5);

        Assert.Equal("GamePlay", stage.StateName);
    }

    static Stage Play(int questions)
    {
        const string Entry = """
            {"kind":2,"question_data":"@animals/cat","answer_right":["@animals/cat"],
             "answer_wrong":["@animals/dog","@animals/pig"]}
            """;
        return Stage.Play("HatchingEggs", $$"""{"data":[{{string.Join(',', Enumerable.Repeat(Entry, questions))}}]}""");
    }

    static SceneObject Hen(Stage stage, bool isCorrect) =>
        stage.Game.GetAllInChildren<ButtonMotherHenController>().First(hen => hen.IsCorrect == isCorrect).Owner;
}
