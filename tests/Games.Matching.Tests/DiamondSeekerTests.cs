using Cart = Pivran.Game.DiamondSeeker.ButtonAnswerController;

namespace Pivran.Games.Tests;

public sealed class DiamondSeekerTests
{
    [Fact]
    public void A_tap_ends_the_reading_for_good_and_puts_the_colour_back()
    {
        using var stage = Play("dog pig");
        var label = Carts(stage)[0].Owner.GetInChildren<Text>()!;
        var plain = label.Color;
        stage.Until(() => label.Color != plain);
        stage.Sounds.Clear();

        stage.Tap(Carts(stage).First(cart => !cart.IsCorrect).Owner);
        stage.Advance(6);

        Assert.Equal(plain, label.Color);
        Assert.EndsWith("wrong", Assert.Single(stage.Sounds));
        Assert.Equal("GamePlay", stage.StateName);
    }

    [Fact]
    public void A_tap_during_the_hint_is_judged_and_the_cart_keeps_its_colours()
    {
        using var stage = Play("dog");
        stage.ExpectState("Guiding");

        stage.Tap(Carts(stage).Single(cart => cart.IsCorrect).Owner);

        Assert.Equal("Correct", stage.StateName);
        var cart = Assert.Single(Carts(stage));
        stage.Advance(1);
        Assert.Equal(0, cart.Owner.Require<CanvasGroup>().Paleness);
    }

    [Fact]
    public void Of_many_words_the_right_one_is_always_among_the_three_shown()
    {
        using var stage = Play("dog pig hen cow fox rat bee ant", turns: 5);
        for (var turn = 0; turn < 5; turn++)
        {
            stage.Until(() => Carts(stage) is [{ IsOpen: true }, _, _]);
            stage.Tap(Carts(stage).Single(cart => cart.IsCorrect).Owner);
        }

        stage.ExpectEnd(completed: true);
    }

    static Stage Play(string others, int turns = 1)
    {
        var wrong = string.Join(',', others.Split(' ').Select(word => $"\"@animals/{word}\""));
        var turn = $$"""{"question_data":"@animals/cat","answer_right":["@animals/cat"],"answer_wrong":[{{wrong}}]}""";
        var stage = Stage.Play("DiamondSeeker", $$"""{"data":[{{string.Join(',', Enumerable.Repeat(turn, turns))}}]}""");
        stage.ExpectState("GamePlay");
        return stage;
    }

    static List<Cart> Carts(Stage stage) => stage.Game.GetAllInChildren<Cart>();
}
