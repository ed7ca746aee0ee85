using Pivran.Game.CatPuzzle;
using PivranBase.Guiding;
using Card = Pivran.Game.CatPuzzle.ButtonAnswerController;

namespace Pivran.Games.Tests;

public sealed class CatPuzzleTests
{
    /// <summary>A word in brackets is a card without a picture.</summary>
    [Theory]
    [InlineData("ant bee cat dog", "ant bee | cat dog")]
    [InlineData("ant bee cat dog fox", "ant bee cat | dog fox (ant)")]
    [InlineData("ant bee cat dog fox hen pig", "ant bee cat | dog fox hen | pig (dog) (fox)")]
    [InlineData("ant ant bee cat dog", "ant ant bee | cat dog (ant)")]
    [InlineData("ant bee;cat dog fox hen pig", "ant bee | cat dog fox | hen pig (cat)")]
    public void Lists_are_cut_into_turns_and_short_ones_borrow_cards(string entries, string expected)
    {
        using var stage = Play(entries);
        var adapter = stage.Game.Require<Adapter>();

        var turns = Enumerable.Range(0, adapter.GetMaxTurn()).Select(adapter.GetData<InitData>).Select(turn =>
            string.Join(' ', turn.ListAnswer.Select(card => turn.ListQuestion.Exists(picture => picture.IdQuestion == card.IdAnswer)
                ? card.TextAnswer
                : $"({card.TextAnswer})")));

        Assert.Equal(expected, string.Join(" | ", turns));
    }

    [Fact]
    public void A_press_that_hardly_moves_speaks_the_word_once_and_ends_the_guide()
    {
        using var stage = Play("ant bee");
        stage.ExpectState("GamePlay");
        var point = stage.PointOf("Card1");
        Assert.NotNull(stage.Game.GetInChildren<GuidingController>());

        stage.Drag(point, point + new Vector2(18, 0), seconds: 0.05);
        stage.Tap(point);

        Assert.Single(stage.Sounds, sound => sound.EndsWith("ant", StringComparison.Ordinal));
        Assert.Null(stage.Game.GetInChildren<GuidingController>());
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void The_guide_carries_the_card_that_fits_the_picture(int seed)
    {
        using var stage = Play("ant bee cat", seed);
        stage.ExpectState("GamePlay");

        var right = stage.Game.GetAllInChildren<Card>().Single(card => card.IsCorrect);

        Assert.Equal(right.Text, stage.Shown("Ghost").GetInChildren<Text>()!.Value);
    }

    [Fact]
    public void A_fish_that_is_given_to_the_cat_is_an_answer()
    {
        using var stage = Play("ant bee");
        stage.ExpectState("GamePlay");
        stage.Drag(stage.Game.GetAllInChildren<Card>().Single(card => card.IsCorrect).Owner, stage.Shown("Cat"));
        stage.ExpectSound("right");
    }

    [Fact]
    public void A_wrong_card_returns_and_a_turn_of_one_word_can_be_played()
    {
        using var stage = Play("ant bee;cat");
        stage.ExpectState("GamePlay");
        var wrong = stage.Game.GetAllInChildren<Card>().Single(card => !card.IsCorrect);

        stage.Drag(wrong.Owner, stage.Shown("Frame"));
        stage.Advance(0.5);
        Assert.Equal(wrong.Home, wrong.Owner.Position);

        for (var picture = 0; picture < 3; picture++)
        {
            stage.Until(() => Right() is not null);
            stage.Drag(Right()!.Owner, stage.Shown("Frame"));
        }

        stage.ExpectEnd(completed: true);

        Card? Right() => stage.Game.GetAllInChildren<Card>().Find(card => card is { IsOpen: true, IsCorrect: true });
    }

    static Stage Play(string entries, int seed = 1)
    {
        var lists = entries.Split(';').Select(entry => string.Join(',', entry.Split(' ').Select(word => $"\"@animals/{word}\"")));
        var data = string.Join(',', lists.Select(list => $$"""{"question_data":[{{list}}]}"""));
        var stage = Stage.Play("CatPuzzle", $$"""{"data":[{{data}}]}""", seed: seed);
        stage.ExpectState("Init");
        return stage;
    }
}
