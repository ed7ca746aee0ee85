using Pivran.Game.NumberChallenge;
using Block = Pivran.Game.NumberChallenge.ButtonAnswerController;

namespace Pivran.Games.Tests;

public sealed class MissingNumberTests
{
    [Theory]
    [InlineData(5, 5, "5 10 15 20 25")]
    [InlineData(3, -1, "3 2 1 0 -1")]
    [InlineData(7, 0, "7 7 7 7 7")]
    public void The_last_entry_gives_the_row_and_four_turns_have_four_different_gaps(int min, int step, string row)
    {
        using var stage = Play($$$"""{"data":[{"option":{"min":90,"step":1}},{"option":{"min":{{{min}}},"step":{{{step}}}}}]}""");
        Assert.Equal(row, string.Join(' ', Blocks(stage).Select(block => block.GetAnswer())));

        var gaps = new HashSet<BarNumberController>();
        for (var turn = 0; turn < 4; turn++)
        {
            stage.ExpectState("GamePlay");
            var right = Assert.Single(Blocks(stage), block => block.IsCorrect);
            Assert.Equal(Gap(stage).GetAnswer(), right.GetAnswer());
            Assert.True(gaps.Add(Gap(stage)));
            stage.Drag(right.Owner, Gap(stage).Owner);
        }

        stage.ExpectEnd(completed: true);
    }

    [Theory]
    [InlineData(0.39f, "tap")]
    [InlineData(0.41f, "right")]
    public void A_drop_counts_from_two_fifths_on_the_gap(float share, string lastSound)
    {
        using var stage = Play();
        var gap = Gap(stage).Gap.DropBounds;

        stage.Drag(stage.PointOf(Right(stage).Owner), Screen.FromWorld(gap.Center - new Vector2(0, (1 - share) * gap.Height)));

        Assert.Equal(lastSound, stage.Sounds[^1]);
    }

    [Fact]
    public void Misses_and_wrong_drops_add_up_over_the_turns_and_a_touch_takes_over_from_the_hand()
    {
        using var stage = Play();
        stage.Tap(Right(stage).Owner);
        stage.ExpectState("GamePlay");
        stage.Drag(Right(stage).Owner, Gap(stage).Owner);
        for (var drop = 0; drop < 2; drop++)
        {
            stage.ExpectState("GamePlay");
            stage.Drag(Blocks(stage).First(block => !block.IsCorrect).Owner, Gap(stage).Owner);
        }

        stage.Advance(1);
        Assert.Equal("Guiding", stage.StateName);
        Assert.Equal(Right(stage).GetAnswer(), stage.Shown("IconNumber").Require<Text>().Value);

        stage.Press(Right(stage).Owner);
        stage.Advance(8);
        Assert.Equal("GamePlay", stage.StateName);
        Assert.True(Right(stage).IsHeld);
    }

    static Stage Play(string? config = null)
    {
        var stage = Stage.Play("NumberChallenge", config);
        stage.ExpectState("GamePlay");
        return stage;
    }

    static List<Block> Blocks(Stage stage) => stage.Game.GetAllInChildren<Block>();

    static Block Right(Stage stage) => Blocks(stage).Single(block => block.IsCorrect);

    static BarNumberController Gap(Stage stage) => stage.Game.GetAllInChildren<BarNumberController>().Single(bar => bar.IsHidden);
}
