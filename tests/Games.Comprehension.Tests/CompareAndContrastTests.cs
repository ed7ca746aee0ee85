using Pivran.Game.CompareAndContrast;
using PivranBase.Guiding;

namespace Pivran.Games.Tests;

public sealed class CompareAndContrastTests
{
    [Theory]
    [InlineData("red blue green black white", "brown purple yellow", 6)]
    [InlineData("red", "blue green", 3)]
    [InlineData("red blue", "blue green", 2)]
    public void A_turn_plays_six_features_or_all_that_only_one_picture_has(string first, string second, int played)
    {
        using var stage = Play(first, second, turns: 2);
        for (var drop = 0; drop < 2 * played; drop++)
        {
            Drop(stage, isRight: true);
            Assert.Equal(drop % played + 1, Boards(stage).Sum(board => board.NumCorrect));
        }

        stage.ExpectEnd(completed: true);
    }

    [Fact]
    public void The_third_wrong_drop_brings_the_hand_and_a_press_sends_it_away()
    {
        using var stage = Play("red", "blue");
        for (var drop = 0; drop < 3; drop++)
        {
            Assert.Null(stage.Game.GetInChildren<GuidingController>());
            Drop(stage, isRight: false);
            stage.Advance(1);
        }

        Assert.NotNull(stage.Game.GetInChildren<GuidingController>());
        stage.Tap("Feature");
        Assert.Null(stage.Game.GetInChildren<GuidingController>());
    }

    [Fact]
    public void A_short_word_dropped_on_the_right_board_does_not_count_for_the_left_one()
    {
        using var stage = Play("red", "blue");
        if (stage.Game.GetInChildren<ItemController>()!.IdItem == Boards(stage)[0].IdAnswer) Drop(stage, isRight: true);
        stage.Until(() => stage.Game.GetInChildren<ItemController>() is { IsOpen: true });

        stage.Drag("Feature", Screen.FromWorld(Boards(stage)[1].DropBounds.PointAt(new(0.1f, 0.5f))));

        Assert.Equal(1, Boards(stage)[1].NumCorrect);
    }

    [Fact]
    public void A_picture_that_is_speaking_does_not_begin_again()
    {
        using var stage = Play("red", "blue");
        stage.Sounds.Clear();

        foreach (var board in (string[])["Board1", "Board1", "Board2", "Board1"]) stage.Tap(board);

        Assert.Equal(["cat", "dog", "cat"], stage.Sounds.Select(Path.GetFileName));
    }

    [Fact]
    public void The_reminder_comes_again_after_a_right_drop_has_cut_it_short()
    {
        using var stage = Play("red", "blue");
        stage.Sounds.Clear();
        stage.Until(HasReminded, seconds: 16);

        Drop(stage, isRight: true);
        stage.Sounds.Clear();

        stage.Until(HasReminded, seconds: 20);

        bool HasReminded() => stage.Sounds.Exists(sound => sound.EndsWith("sort-the-words", StringComparison.Ordinal));
    }

    static Stage Play(string first, string second, int turns = 1)
    {
        var turn = $$"""{"question_data":[{{Picture("cat", first)}},{{Picture("dog", second)}}]}""";
        var stage = Stage.Play("CompareAndContrast", $$"""{"data":[{{string.Join(',', Enumerable.Repeat(turn, turns))}}]}""");
        stage.ExpectState("GamePlay");
        return stage;

        static string Picture(string animal, string colours) =>
            $$"""{"text":"@animals/{{animal}}","word":["@colours/{{colours.Replace(" ", "\",\"@colours/")}}"]}""";
    }

    static void Drop(Stage stage, bool isRight)
    {
        stage.Until(() => stage.Game.GetInChildren<ItemController>() is { IsOpen: true });
        var item = stage.Game.GetInChildren<ItemController>()!;
        stage.Drag(item.Owner, Boards(stage).Single(board => board.IdAnswer == item.IdItem == isRight).Owner);
    }

    static List<AnswerController> Boards(Stage stage) => stage.Game.GetAllInChildren<AnswerController>();
}
