using Pivran.Game.ChooseAnOption;
using Card = Pivran.Game.ChooseAnOption.ButtonAnswerController;

namespace Pivran.Games.Tests;

public sealed class PickThePictureTests
{
    const string Address = "ChooseAnOption";

    const string FourCards = """
        {"question_data":"@animals/cat","answer_right":["@animals/cat","@animals/owl"],
         "answer_wrong":["@animals/dog","@animals/pig","@animals/hen"]}
        """;

    const string TwoCards = """
        {"question_data":"@food/egg","answer_right":["@food/egg"],"answer_wrong":["@food/milk"]}
        """;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Every_turn_shows_its_cards_full_grown_in_a_row_and_the_hand_finds_the_right_one(int seed)
    {
        using var stage = Stage.Play(Address, $$"""{"data":[{{FourCards}},{{TwoCards}},{{TwoCards}},{{FourCards}}]}""", seed);

        foreach (var (word, count) in new[] { ("cat", 4), ("egg", 2), ("egg", 2), ("cat", 4) })
        {
            stage.ExpectState("GamePlay");
            var cards = Cards(stage);
            var right = cards.Single(card => card.IsCorrect);
            Assert.Equal(word, stage.Shown("Word").Require<Text>().Value);
            Assert.Equal(count, cards.Select(card => card.Owner.Position.X).Distinct().Count());
            Assert.All(cards, card => Assert.Equal(Vector2.One, card.Owner.Scale));

            stage.ExpectState("Guiding");
            Assert.True(right.Owner.WorldBounds.Contains(stage.Shown("Hand").Position));
            stage.Tap(right.Owner);
            stage.ExpectState("NextTurn");
        }

        stage.ExpectEnd(completed: true);
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 3)]
    public void Wrong_taps_are_counted_anew_only_after_a_hint_that_ran_to_its_end(bool tapsDuringHint, int tapsUntilHint)
    {
        using var stage = Stage.Play(Address, $$"""{"data":[{{FourCards}}]}""");
        stage.ExpectState("GamePlay");
        TapWrong();
        stage.ExpectState("Guiding");
        if (tapsDuringHint) TapWrong();
        stage.ExpectState("GamePlay");

        var taps = 0;
        for (; stage.StateName == "GamePlay"; taps++) TapWrong();

        Assert.Equal(tapsUntilHint, taps);

        void TapWrong()
        {
            stage.Tap(Cards(stage).Find(card => !card.IsCorrect)!.Owner);
            stage.Advance(1.1);
        }
    }

    [Fact]
    public void The_word_is_heard_again_when_the_cards_are_there_and_from_the_sign()
    {
        using var stage = Stage.Play(Address, $$"""{"data":[{{FourCards}}]}""");
        stage.ExpectState("GamePlay");
        Assert.Equal(["cat", "pop", "pop", "pop", "pop", "cat"], stage.Sounds.TakeLast(6));

        stage.Advance(1);
        stage.Tap("Sign");
        Assert.Equal(["cat", "cat"], stage.Sounds.TakeLast(2));
    }

    [Fact]
    public void The_word_does_not_begin_anew_while_the_sign_says_it()
    {
        using var stage = Stage.Play(Address, $$"""{"data":[{{FourCards}}]}""");
        stage.Until(() => stage.CanTap("Sign"));
        stage.Tap("Sign");
        stage.Until(() => stage.Sounds[^1] == "pop");
        Assert.Single(stage.Sounds, "cat");

        stage.Until(() => stage.Sounds.Count(sound => sound == "pop") == 4);
        stage.Tap("Sign");
        stage.ExpectState("GamePlay");
        Assert.Equal(["pop", "cat"], stage.Sounds.TakeLast(2));
    }

    [Fact]
    public void The_cards_come_though_the_child_goes_on_tapping_the_sign()
    {
        using var stage = Stage.Play(Address, $$"""{"data":[{{FourCards}}]}""");
        stage.Until(() => stage.CanTap("Sign"));
        for (var taps = 0; taps < 40; taps++)
        {
            stage.Tap("Sign");
            stage.Advance(0.25);
        }

        Assert.Equal("GamePlay", stage.StateName);
    }

    [Fact]
    public void A_picture_that_is_not_square_gets_the_wide_frame()
    {
        using var stage = Stage.Play(Address, $$"""{"data":[{{FourCards}}]}""");
        stage.ExpectState("GamePlay");
        var config = stage.Game.Require<ChooseAnOptionDependency>().GetStateData<InitStateDependency>().InitConfig;
        List<Answer> answers = [new(config.BackRectangle.Mask, true), new(config.BackSquare.Mask, false)];

        World.Find<ListButtonAnswerController>()!.SetupBackgroundAnswer(config.BackRectangle, config.BackSquare, answers);

        Assert.Single(Cards(stage), card => card.Owner.Require<Image>().Sprite == config.BackRectangle.Background);
    }

    static List<Card> Cards(Stage stage) => stage.Game.GetAllInChildren<Card>();
}
