using Pivran.Game.WordFactory;

namespace Pivran.Games.Tests;

public sealed class WordFactoryTests
{
    const string Pairs = """[{"data2":"@animals/cat","data1":"@food/milk"},{"data2":"@animals/dog","data1":"@toys/bone"}]""";

    [Theory]
    [InlineData(1, "", "")]
    [InlineData(2, "cat", "")]
    [InlineData(3, "", "milk")]
    [InlineData(0, "cat", "milk")]
    public void The_type_says_which_side_is_written_and_two_answers_change_places(int type, string question, string answer)
    {
        using var stage = Play($$"""{"type":{{type}},"items":{{Pairs}}}""");

        Assert.Equal(question, Question(stage, 0).GetInChildren<Text>()!.Value);
        Assert.Equal(answer, Answer(stage, 0).GetInChildren<Text>()!.Value);
        Assert.True(Answer(stage, 0).Position.X > Answer(stage, 1).Position.X);
    }

    [Fact]
    public void A_set_without_pairs_is_skipped_and_the_last_pair_ends_the_game()
    {
        using var stage = Play($$"""{"items":[]},{"items":{{Pairs}}}""");
        foreach (var pair in (int[])[1, 0])
        {
            stage.Until(() => stage.CanTap(Answer(stage, pair)));
            stage.Drag(Answer(stage, pair), Question(stage, pair));
        }

        stage.ExpectEnd(completed: true);
        Assert.Equal(["right", "hoist", "ratchet", "steam-whistle"], stage.Sounds.TakeLast(4).Select(Path.GetFileName));
    }

    [Fact]
    public void The_hand_comes_with_the_third_wrong_drop_and_to_a_child_who_stops_after_it()
    {
        using var stage = Play($$"""{"items":{{Pairs}}}""");
        for (var drop = 0; drop < 3; drop++)
        {
            Assert.DoesNotContain("hint", stage.Sounds);
            stage.Drag(Answer(stage, 0), Question(stage, 1));
            stage.Advance(drop < 2 ? 7 : 5);
        }

        Assert.Single(stage.Sounds, "hint");
        stage.Advance(10);
        Assert.Equal(2, stage.Sounds.Count(sound => sound == "hint"));
    }

    [Theory]
    [InlineData("@animals/cat", "@animals/dog", "@food/milk", "@food/milk")]
    [InlineData("@animals/cat", "@animals/cat", "@food/milk", "@toys/bone")]
    public void Of_two_equal_answers_or_for_two_equal_questions_either_is_right(string q1, string q2, string a1, string a2)
    {
        using var stage = Play($$"""{"items":[{"data2":"{{q1}}","data1":"{{a1}}"},{"data2":"{{q2}}","data1":"{{a2}}"}]}""");

        stage.Drag(Answer(stage, 0), Question(stage, 1));
        Assert.Equal("right", stage.Sounds[^1]);

        stage.Until(() => stage.Game.GetAllInChildren<AnswerItemCtrl>().Exists(card => card.IsOpen));
        stage.Drag(Answer(stage, 0), Question(stage, 0));
        stage.ExpectEnd(completed: true);
    }

    [Fact]
    public void A_card_that_is_let_go_just_beside_its_box_still_falls_into_it()
    {
        using var stage = Play($$"""{"items":{{Pairs}}}""");
        var box = Question(stage, 0).WorldBounds;

        stage.Drag(stage.PointOf(Answer(stage, 0)), Screen.FromWorld(new(box.Right + 0.1f, box.Center.Y)));

        Assert.Equal("right", stage.Sounds[^1]);
    }

    [Fact]
    public void Six_pairs_stay_clear_of_the_close_button_and_a_shipped_one_leaves_the_screen()
    {
        using var stage = Play($$"""{"items":[{{string.Join(',', Enumerable.Repeat(Pairs[1..^1], 3))}}]}""");
        Assert.True(Question(stage, 0).WorldBounds.Left > Screen.WorldRect.Left + 1.7f);

        stage.Drag(Answer(stage, 5), Question(stage, 5));
        stage.Advance(4);

        Assert.True(Question(stage, 5).WorldBounds.Bottom > Screen.WorldRect.Top);
        Assert.Equal(Question(stage, 5).WorldBounds.Center.X, Answer(stage, 5).Position.X, precision: 2);
        Assert.True(Answer(stage, 5).WorldBounds.Width < Question(stage, 5).WorldBounds.Width);
    }

    static Stage Play(string sets)
    {
        var stage = Stage.Play("WordFactory", $$"""{"option":{"question":0},"data":[{{sets}}]}""");
        stage.Until(() => stage.Game.GetInChildren<AnswerItemCtrl>() is { IsOpen: true });
        return stage;
    }

    static SceneObject Question(Stage stage, int pair) =>
        stage.Game.GetAllInChildren<QuestionItemCtrl>().Single(card => card.Index == pair).Owner;

    static SceneObject Answer(Stage stage, int pair) =>
        stage.Game.GetAllInChildren<AnswerItemCtrl>().Single(card => card.Index == pair).Owner;
}
