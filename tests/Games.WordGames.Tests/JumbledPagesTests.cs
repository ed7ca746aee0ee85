namespace Pivran.Games.Tests;

public sealed class JumbledPagesTests
{
    const string ThreePages = """{"data":[{"answers":["@animals/cat","@animals/dog","@animals/pig"]}]}""";

    static readonly string[] Story = ["cat", "dog", "pig"];

    [Fact]
    public void Placed_pages_are_read_in_their_order_and_the_next_button_ends_the_game()
    {
        using var stage = Play();
        foreach (var page in (int[])[3, 1, 2]) Drop(stage, page, onto: page);

        stage.TapWhenThere("ButtonNextGame");

        stage.ExpectEnd(completed: true);
        Assert.Equal(Story, stage.Sounds.Where(Story.Contains));
    }

    [Fact]
    public void The_third_wrong_drop_in_a_row_brings_the_hand_and_the_fourth_places_the_rest()
    {
        using var stage = Play();
        var hand = stage.Game.GetInChildren<PictureHand>()!;
        Drop(stage, 1, onto: 3);
        Drop(stage, 2, onto: 2);
        for (var wrong = 1; wrong <= 4; wrong++)
        {
            Drop(stage, 1, onto: 3);
            stage.Advance(0.5);
            Assert.Equal(wrong == 3, hand.IsShown);
        }

        stage.ExpectState("EndGame");
        stage.ExpectEnd(completed: true);
        stage.ExpectNoErrors();
    }

    [Fact]
    public void A_tapped_page_is_enlarged_and_read_and_a_second_tap_puts_it_back()
    {
        using var stage = Stage.Play("BERVS02JP");
        stage.ExpectState("PlayGame");
        var card = stage.Shown("BERVS02JPCard_2");
        var home = card.Position;

        stage.Tap(card);
        stage.Until(() => stage.Sounds.Contains("the-giant-turnip-2"));
        Assert.Equal(3, card.Scale.X);
        stage.Tap(stage.PointOf(card));
        stage.Advance(0.6);

        Assert.Equal("PlayGame", stage.StateName);
        Assert.Equal(0, Vector2.Distance(home, card.Position), precision: 2);
    }

    [Theory]
    [InlineData(2)]
    [InlineData(5)]
    public void Other_than_three_or_four_pages_close_the_game(int pages)
    {
        var ids = string.Join(',', Enumerable.Repeat("\"@animals/cat\"", pages));
        using var stage = Stage.Play("BERVS02JP", $$"""{"data":[{"answers":[{{ids}}]}]}""");

        stage.ExpectEnd(completed: false);
    }

    [Fact]
    public void A_page_that_comes_twice_fits_both_places()
    {
        using var stage = Stage.Play("BERVS02JP", """{"data":[{"answers":["@animals/cat","@animals/dog","@animals/cat"]}]}""");
        stage.ExpectState("PlayGame");

        foreach (var (page, place) in ((int, int)[])[(1, 3), (3, 1), (2, 2)]) Drop(stage, page, onto: place);

        Assert.Equal("EndGame", stage.StateName);
    }

    static Stage Play()
    {
        var stage = Stage.Play("BERVS02JP", ThreePages);
        stage.ExpectState("PlayGame");
        return stage;
    }

    static void Drop(Stage stage, int page, int onto)
    {
        stage.Drag($"BERVS02JPCard_{page}", $"BERVS02JPShadow_{onto}");
        stage.Until(() => stage.StateName is "PlayGame" or "EndGame");
    }
}
