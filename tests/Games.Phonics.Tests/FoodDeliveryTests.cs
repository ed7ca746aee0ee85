using Pivran.Game.FoodDelivery;
using PivranBase.Guiding;

namespace Pivran.Games.Tests;

public sealed class FoodDeliveryTests
{
    [Theory]
    [InlineData("cat dog", "Window4 Window6")]
    [InlineData("cat dog pig hen fox", "Window1 Window2 Window3")]
    [InlineData("cat dog pig hen fox rat", "Window1 Window2 Window3 Window4 Window5 Window6")]
    public void The_number_of_words_decides_the_windows(string words, string windows)
    {
        using var stage = Play(words);

        Assert.Equal(windows, string.Join(' ', Windows(stage).Select(window => window.Owner.Name)));
    }

    [Fact]
    public void Each_delivery_has_one_right_window_in_a_new_place_and_earns_a_coin_also_when_sounds_repeat()
    {
        using var stage = Play("cat dog cow duck crow cricket");
        AnswerController? previous = null;
        for (var coins = 0; coins < 6; coins++)
        {
            var food = AwaitFood(stage);
            var right = Assert.Single(Windows(stage), window => window.IsCorrect);
            Assert.NotSame(previous, right);
            Assert.Equal($"{coins}/6", stage.Shown("Count").Require<Text>().Value);
            stage.Drag(food.Owner, right.Owner);
            previous = right;
        }

        stage.ExpectEnd(completed: true);
        Assert.Single(stage.Sounds, sound => sound.EndsWith("deliver", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData("@wild-animals/tiger", "t", "@animals/cat", "c")]
    [InlineData("@animals/snake", "a_e", "@food/cake", "c")]
    [InlineData("@animals/fish", "f", "@wild-animals/elephant", "f")]
    public void No_window_refuses_a_word_that_has_the_sound(string asked, string sound, string other, string otherSound)
    {
        for (var seed = 1; seed <= 6; seed++)
        {
            using var stage = Stage.Play("FoodDelivery", $$"""
                {"data":[{"question_data":"{{asked}}","phonic":"@phonics/{{sound}}"},
                {"question_data":"{{other}}","phonic":"@phonics/{{otherSound}}"},
                {"question_data":"@animals/dog","phonic":"@phonics/d"},{"question_data":"@animals/pig","phonic":"@phonics/p"}]}
                """, seed);
            AwaitFood(stage);
            Assert.DoesNotContain(Windows(stage), window => window.TextAnswer.Value == Path.GetFileName(other));
        }
    }

    [Fact]
    public void The_third_wrong_window_brings_the_hand_and_a_miss_does_not_count()
    {
        using var stage = Play("cat dog");
        stage.Drag(AwaitFood(stage).Owner, stage.Shown("Bag"));
        for (var drop = 0; drop < 3; drop++)
        {
            Assert.Null(stage.Game.GetInChildren<GuidingController>());
            stage.Drag(AwaitFood(stage).Owner, Windows(stage).First(window => !window.IsCorrect).Owner);
            AwaitFood(stage);
        }

        Assert.NotNull(stage.Game.GetInChildren<GuidingController>());
    }

    [Fact]
    public void The_hand_comes_fifteen_seconds_after_the_last_touch_though_a_delivery_lies_between()
    {
        using var stage = Play("cat dog");
        var food = AwaitFood(stage);
        stage.Drag(food.Owner, Windows(stage).First(window => window.IsCorrect).Owner);
        var dropped = Clock.Time;

        stage.Until(() => stage.Game.GetInChildren<GuidingController>() is not null, seconds: 20);

        Assert.InRange(Clock.Time - dropped, 15, 17);
    }

    [Fact]
    public void The_boat_stays_on_the_water_while_its_food_is_carried()
    {
        using var stage = Play("cat dog");
        var food = AwaitFood(stage);
        var mooring = stage.Shown("Boat").Position;

        stage.Press(food.Owner);
        stage.Move(stage.PointOf("Bag"), seconds: 0.3);
        Assert.True(Vector2.Distance(mooring, stage.Shown("EmptyBoat").Position) < 0.1f);

        stage.Release();
        Assert.False(stage.Game.Find("EmptyBoat")!.ActiveSelf);
    }

    /// <summary>Each animal goes with its first letter.</summary>
    static Stage Play(string words)
    {
        var entries = words.Split(' ')
            .Select(word => $$"""{"question_data":"@animals/{{word}}","phonic":"@phonics/{{word[0]}}"}""");
        var stage = Stage.Play("FoodDelivery", $$"""{"data":[{{string.Join(',', entries)}}]}""");
        AwaitFood(stage);
        return stage;
    }

    static FoodController AwaitFood(Stage stage)
    {
        stage.Until(() => stage.Game.GetInChildren<FoodController>() is { IsOpen: true });
        return stage.Game.GetInChildren<FoodController>()!;
    }

    static List<AnswerController> Windows(Stage stage) => stage.Game.GetAllInChildren<AnswerController>();
}
