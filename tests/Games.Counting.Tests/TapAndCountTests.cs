using Pivran.Game.LetCount;
using Shell = Pivran.Game.LetCount.ButtonAnswerController;

namespace Pivran.Games.Tests;

public sealed class TapAndCountTests
{
    [Fact]
    public void Pictures_are_numbered_in_the_order_of_the_taps_once_each_and_spoken_up_to_six()
    {
        using var stage = Play(count: 8);
        var pictures = Pictures(stage);
        stage.Sounds.Clear();

        foreach (var picture in Enumerable.Reverse(pictures))
        {
            var point = stage.PointOf(picture.Owner);
            stage.Tap(point);
            stage.Tap(point);
        }

        Assert.Equal("87654321", string.Concat(pictures.Select(picture => picture.Owner.GetInChildren<Text>()!.Value)));
        Assert.Equal("one two three four five six", string.Join(' ', stage.Sounds.Except(["tap", "whoosh"])));
        stage.ExpectState("GamePlayMiniTurnTwo");
        Assert.Equal("8", Shell(stage, isCorrect: true).GetAnswer());
        Assert.Equal(4, stage.Game.GetAllInChildren<Shell>().DistinctBy(shell => shell.GetAnswer()).Count());
    }

    [Fact]
    public void The_last_number_is_said_to_its_end_before_the_next_question()
    {
        using var stage = Play(count: 1);
        stage.Sounds.Clear();
        stage.Tap(Pictures(stage)[0].Owner);
        stage.Until(() => !Mixer.IsSpeaking);
        Assert.DoesNotContain("cats", stage.Sounds);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1_000_000)]
    public void A_number_that_cannot_be_counted_closes_the_game(int count)
    {
        using var stage = Stage.Play("LetCount", Config(count));
        stage.ExpectEnd(completed: false);
    }

    [Fact]
    public void A_tap_during_the_repeated_question_is_counted()
    {
        using var stage = Play(count: 1);
        stage.Advance(5.1);
        Assert.Equal("GuidingMiniTurnOne", stage.StateName);

        stage.Tap(Pictures(stage)[0].Owner);

        Assert.Equal("NextMiniTurnTwo", stage.StateName);
    }

    [Fact]
    public void A_picture_that_the_child_carries_off_is_counted()
    {
        using var stage = Play(count: 1);
        stage.Drag(stage.PointOf(Pictures(stage)[0].Owner), Screen.Size / 4);
        Assert.Equal("NextMiniTurnTwo", stage.StateName);
    }

    [Fact]
    public void The_third_wrong_pick_of_a_turn_makes_the_right_shell_pulse_and_a_pick_then_is_judged()
    {
        using var stage = Play(count: 1);
        foreach (var wrongPicks in (int[])[2, 3])
        {
            stage.ExpectState("GamePlay");
            stage.Tap(Pictures(stage)[0].Owner);
            stage.ExpectState("GamePlayMiniTurnTwo");
            for (var pick = 1; pick <= wrongPicks; pick++)
            {
                stage.Tap(Shell(stage, isCorrect: false).Owner);
                stage.Advance(0.4);
                Assert.Equal(pick == 3, Shell(stage, isCorrect: true).IsPulsing);
            }

            stage.Tap(Shell(stage, isCorrect: true).Owner);
        }

        stage.ExpectEnd(completed: true);
    }

    static string Config(int count)
    {
        const string Entry = """
            {"question_data":[{"question":["@plurals/cats"]},{"question":["@plurals/cats"]}],"answers":["@plurals/cats"]}
            """;
        return $$"""
            {"data":[{"option":{"data":{"object":{"number":{"maximum":{{count}} } } } },"data":[{{Entry}},{{Entry}}]}]}
            """;
    }

    static Stage Play(int count)
    {
        var stage = Stage.Play("LetCount", Config(count));
        stage.ExpectState("GamePlay");
        return stage;
    }

    static List<ImageQuestionController> Pictures(Stage stage) => stage.Game.GetAllInChildren<ImageQuestionController>();

    static Shell Shell(Stage stage, bool isCorrect) =>
        stage.Game.GetAllInChildren<Shell>().First(shell => shell.IsCorrect == isCorrect);
}
