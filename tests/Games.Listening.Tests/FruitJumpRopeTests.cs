using Pivran.Game.FruitJumpRope;
using PivranBase.Guiding;
using JumpButton = Pivran.Game.FruitJumpRope.ButtonAnswerController;

namespace Pivran.Games.Tests;

public sealed class FruitJumpRopeTests
{
    [Fact]
    public void A_word_is_said_on_five_different_buttons_with_two_skips_each_before_the_choices_come()
    {
        using var stage = Stage.Play("FruitJumpRope");
        Assert.Equal(5, SkipThrough(stage).Distinct().Count());
        Assert.Equal(10, stage.Sounds.Count(sound => sound == "FruitJumpRope/skip"));
        Assert.DoesNotContain(Choices(stage), choice => choice.IsOpen);
    }

    [Fact]
    public void The_third_wrong_choice_brings_the_hand()
    {
        using var stage = Stage.Play("FruitJumpRope");
        SkipThrough(stage);
        stage.Until(() => Choices(stage) is [_, _, { IsOpen: true }]);
        var wrong = Choices(stage).First(choice => !choice.IsCorrect);
        for (var mistakes = 0; mistakes < 3; mistakes++)
        {
            Assert.Null(stage.Game.GetInChildren<GuidingController>());
            stage.Tap(wrong.Owner);
            stage.Until(() => wrong.IsOpen);
        }

        var hand = stage.Game.GetInChildren<GuidingController>()!;
        Assert.True(Choices(stage).Single(choice => choice.IsCorrect).Owner.WorldBounds.Contains(hand.Owner.Position));
    }

    [Fact]
    public void An_entry_of_two_texts_is_skipped_and_one_other_word_is_made_up_from_the_asked_ones()
    {
        using var stage = Stage.Play("FruitJumpRope", """
            {"data":[{"question_data":["@animals/hen"],"answer_w":["@animals/cow"]},
                     {"question_data":["@animals/cat","@animals/dog"],"answer_w":["@animals/pig"]}]}
            """);
        stage.ExpectState("Intro");
        var turn = stage.Game.Require<InitDataController>();
        Assert.Equal(["cat", "dog"], turn.ListQuestion.Select(word => word.TextAnswer));
        Assert.All(turn.ListAllAnswer, three =>
            Assert.Equal(["cat", "dog", "pig"], three.Select(each => each.TextAnswer).Order()));
    }

    static List<Answer2Controller> Choices(Stage stage) => stage.Game.GetAllInChildren<Answer2Controller>();

    static List<JumpButton> SkipThrough(Stage stage)
    {
        List<JumpButton> tapped = [];
        stage.ExpectState("GamePlay");
        while (stage.StateName == "GamePlay")
        {
            if (stage.Game.GetAllInChildren<JumpButton>().SingleOrDefault(button => button.IsOpen) is { } open)
            {
                tapped.Add(open);
                stage.Tap(open.Owner);
            }

            stage.Advance(0.2);
        }

        return tapped;
    }
}
