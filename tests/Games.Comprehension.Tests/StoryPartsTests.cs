using Pivran.Game.StoryElement;

namespace Pivran.Games.Tests;

public sealed class StoryPartsTests
{
    const string FourParts = """
        {"data":[{"story_name":"Pets","main_character":[{"main_character":"@animals/cat"}],
                  "problem":"@animals/dog","settings":"@animals/cow","solution":"@animals/pig"}]}
        """;

    static readonly string[] Slots = ["Who", "Problem", "Where", "Solution"];

    [Theory]
    [InlineData(-0.05f, "tap")]
    [InlineData(0.38f, "wrong")]
    [InlineData(0.42f, "right")]
    public void A_card_that_only_grazes_its_own_slot_is_wrong_and_one_that_misses_is_not(float share, string lastSound)
    {
        using var stage = Play();
        var card = stage.Shown("Card1");
        var slot = stage.Shown("Who").WorldBounds;

        var place = new Vector2(slot.Left + (share - 0.5f) * card.WorldBounds.Width, slot.Center.Y);
        stage.Drag(stage.PointOf(card), Screen.FromWorld(place));

        Assert.Equal(lastSound, stage.Sounds[^1]);
    }

    [Theory]
    [InlineData("Label"), InlineData("Sign")]
    public void A_card_on_the_name_or_sign_of_its_place_is_right(string part)
    {
        foreach (var (place, slot) in Slots.Index())
        {
            using var stage = Play();
            stage.Drag($"Card{place + 1}", stage.PointOf($"{slot}/{part}"));
            Assert.Equal("right", stage.Sounds[^1]);
        }
    }

    [Fact]
    public void A_square_picture_is_not_cut_to_the_shape_of_its_card()
    {
        using var stage = Play();
        var picture = stage.Shown("Card1").Find("Picture")!;
        Assert.Equal(picture.Height, picture.Width, precision: 1);
    }

    [Fact]
    public void The_review_asks_and_answers_in_order_and_an_enlarged_picture_holds_the_end_back()
    {
        using var stage = Play();
        foreach (var (place, slot) in Slots.Index().Reverse()) stage.Drag($"Card{place + 1}", slot);
        stage.Sounds.Clear();
        stage.ExpectState("EndGame");
        string[] told = ["ask-who", "cat", "ask-problem", "dog", "ask-where", "cow", "ask-solution", "pig"];
        Assert.Equal(told, stage.Sounds.Select(Path.GetFileName).Where(told.Contains));

        // A double tap opens it, too.
        var where = stage.PointOf("Where");
        stage.Tap(where);
        stage.Advance(0.2);
        stage.Tap(where);
        stage.Advance(30);
        Assert.Empty(stage.Endings);

        stage.Tap("Dimmer");
        stage.Advance(2.8);
        Assert.Empty(stage.Endings);
        Assert.Equal(stage.Shown("Where").WorldBounds, stage.Shown("Where").Find("Sheet")!.WorldBounds);
        stage.ExpectEnd(completed: true);
    }

    [Fact]
    public void The_hand_comes_after_three_idle_seconds_and_the_touch_that_ends_it_counts()
    {
        using var stage = Play();
        stage.Advance(3.1);
        Assert.Equal("Guiding", stage.StateName);

        stage.Drag("Card2", "Problem");

        Assert.True(stage.Shown("Problem").Require<TargeAnswerController>().IsUsed);
    }

    [Fact]
    public void A_child_may_listen_to_all_cards_before_the_hand_comes()
    {
        using var stage = Play();
        foreach (var place in Enumerable.Range(1, Slots.Length))
        {
            stage.Tap($"Card{place}");
            stage.Advance(2.5);
            Assert.Equal("GamePlay", stage.StateName);
        }

        stage.Advance(3);
        Assert.Equal("Guiding", stage.StateName);
    }

    [Fact]
    public void The_hand_shows_the_last_card_also_if_it_was_on_its_way_back()
    {
        using var stage = Play();
        foreach (var (place, slot) in Slots.Index().Skip(1)) stage.Drag($"Card{place + 1}", slot);
        var card = stage.Shown("Card1").Require<DragPiece>();
        while (stage.StateName == "GamePlay")
        {
            stage.Drag("Card1", Vector2.Zero);
            stage.Until(() => !card.IsFlying || stage.StateName == "Guiding");
        }

        Assert.True(card.IsFlying);
        stage.Until(() => !card.IsFlying);
        stage.Until(() => stage.Game.GetInChildren<PivranBase.Guiding.GuidingController>() is not null, seconds: 0.5);
    }

    static Stage Play()
    {
        var stage = Stage.Play("StoryElement", FourParts);
        stage.ExpectState("GamePlay");
        return stage;
    }
}
