using Pivran.Game.FunQuizzesSortingTwo;

namespace Pivran.Games.Tests;

public sealed class FindThemAllTests
{
    const string Banana = "banana";

    [Theory]
    [InlineData("", "banana banana banana banana banana banana")]
    [InlineData("apple", "apple apple apple banana banana banana")]
    [InlineData("apple egg", "apple apple banana banana egg egg")]
    [InlineData("apple egg rice", "apple banana egg rice rice rice")]
    [InlineData("apple cake corn egg milk rice", "apple banana cake corn egg milk")]
    public void The_answers_fill_the_shelves_and_the_last_right_one_in_the_basket_ends_the_turn(string wrong, string shown)
    {
        using var stage = Play(wrong);
        Assert.Equal(shown, string.Join(' ', Items(stage).Select(item => item.GetImageItem()!.Name).Order()));
        Assert.Equal("banana ", stage.Shown("Question").Require<Text>().Value);

        foreach (var item in Items(stage).FindAll(item => item.GetImageItem()!.Name == Banana))
        {
            Assert.Equal("GamePlay", stage.StateName);
            Drop(stage, item);
        }

        Assert.Equal("NextTurn", stage.StateName);
        stage.ExpectEnd(completed: true);
    }

    [Theory]
    [InlineData(0.39f, "tap")]
    [InlineData(0.41f, "right")]
    public void A_drop_counts_from_two_fifths_inside_the_basket(float share, string lastSound)
    {
        using var stage = Play("apple");
        var item = Right(stage);
        var basket = stage.Shown("Basket").WorldBounds;

        var place = new Vector2(basket.Left + (share - 0.5f) * item.DropBounds.Width, basket.Center.Y);
        stage.Drag(stage.PointOf(item.Owner), Screen.FromWorld(place));
        stage.Advance(0.5);

        Assert.Equal(lastSound, stage.Sounds[^1]);
        Assert.Equal(lastSound == "right", item.IsDraged);
    }

    [Fact]
    public void A_picture_that_is_held_over_the_basket_falls_into_it()
    {
        using var stage = Play("apple");
        var basket = stage.Shown("Basket").WorldBounds;
        stage.Drag(stage.PointOf(Right(stage).Owner), Screen.FromWorld(new(basket.Center.X, basket.Top + 0.6f)));
        stage.ExpectSound("right");
    }

    [Fact]
    public void The_third_wrong_attempt_repeats_the_question_and_a_tap_counts_only_on_what_has_been_carried()
    {
        using var stage = Play("apple");
        var apple = Items(stage).Find(item => !item.IsCorrect)!;

        Tap(times: 3);
        Drop(stage, apple);
        stage.Advance(0.7);
        Tap(times: 1);
        Assert.Equal(1, TimesAsked());

        Tap(times: 1);
        Assert.Equal((2, "GamePlay"), (TimesAsked(), stage.StateName));

        stage.Advance(2);
        Tap(times: 3);
        Assert.Equal(2, TimesAsked());

        int TimesAsked() => stage.Sounds.Count(sound => sound == Banana);

        void Tap(int times)
        {
            for (var tap = 0; tap < times; tap++)
            {
                stage.Tap(apple.Owner);
                stage.Advance(0.4);
            }
        }
    }

    [Fact]
    public void The_hand_waits_while_a_picture_is_held_and_gives_way_to_a_drag()
    {
        using var stage = Play("apple");
        var item = Right(stage);
        stage.Press(item.Owner);
        stage.Advance(8);
        stage.Release();
        stage.Advance(6.8);
        Assert.Equal("GamePlay", stage.StateName);

        stage.Advance(0.4);
        Assert.Equal(Banana, stage.Shown("Icon").Require<Image>().Sprite!.Name);

        Drop(stage, item);
        Assert.True(item.IsDraged);
        Assert.Null(stage.Game.GetInChildren<PivranBase.Guiding.GuidingController>());
    }

    [Fact]
    public void The_question_is_repeated_to_its_end_before_the_hand_comes()
    {
        using var stage = Stage.Play("FunQuizzesSortingTwo");
        stage.ExpectState("GamePlay");
        for (var miss = 0; miss < 3; miss++)
        {
            stage.Advance(1.6);
            stage.Drag(Right(stage).Owner, stage.Shown("Question"));
            stage.Advance(0.4);
        }

        stage.ExpectState("Guiding");

        Assert.EndsWith("tap find-every banana", string.Join(' ', stage.Sounds.Where(sound => sound != "hint")));
    }

    static Stage Play(string wrong)
    {
        var words = wrong.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var others = string.Join(',', words.Select(word => $"\"@food/{word}\""));
        var stage = Stage.Play("FunQuizzesSortingTwo", $$"""
            {"data":[{"question_data":["@food/banana"],"answer_right":"@food/banana","answer_wrong":[{{others}}]}]}
            """);
        stage.ExpectState("GamePlay");
        return stage;
    }

    static List<ItemController> Items(Stage stage) => stage.Game.GetAllInChildren<ItemController>();

    static ItemController Right(Stage stage) => Items(stage).Find(item => item.IsCorrect)!;

    static void Drop(Stage stage, ItemController item) => stage.Drag(item.Owner, stage.Shown("Basket"));
}
