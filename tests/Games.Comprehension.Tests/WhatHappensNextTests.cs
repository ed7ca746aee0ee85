using Card = Pivran.Game.WhatHappenNext.ButtonAnswerController;

namespace Pivran.Games.Tests;

public sealed class WhatHappensNextTests
{
    const string Reminder = "WhatHappensNext/load-the-train";

    [Theory]
    [InlineData(0.24f, "GamePlay")]
    [InlineData(0.27f, "NextTurn")]
    public void A_drop_needs_more_than_a_quarter_of_the_card_on_the_gap(float share, string state)
    {
        using var stage = Play();
        var card = stage.Shown("Card1");
        var gap = stage.Shown("Reach").WorldBounds;
        var (width, height) = (card.WorldBounds.Width, card.WorldBounds.Height);

        // The card is higher than the gap.
        var overlap = share * width * height / gap.Height;

        // The card is measured as it is let go, so it is let go at its full size.
        stage.Press(card);
        stage.Move(Screen.FromWorld(new(gap.Left + overlap - width / 2, gap.Center.Y)), 0.2);
        card.Scale = Vector2.One;
        stage.Release();

        Assert.Equal(state, stage.StateName);
    }

    [Fact]
    public void A_card_that_is_set_on_the_rim_of_the_wagon_is_loaded()
    {
        using var stage = Play();
        stage.Drag("Card1", stage.PointOf("Gap") + new Vector2(0, 280));
        Assert.Equal("NextTurn", stage.StateName);
    }

    [Fact]
    public void Wrong_drops_add_up_across_turns_and_the_cheers_go_round()
    {
        using var stage = Play();
        Drop(stage, "Card2");
        Drop(stage, "Card2");
        Drop(stage, "Card1");
        stage.ExpectState("GamePlay");

        stage.Drag("Card2", "Gap");
        stage.ExpectState("Guiding");
        Drop(stage, "Card1");

        stage.ExpectEnd(completed: true);
        var cheers = stage.Sounds.Select(Path.GetFileName).Intersect(["off-we-go", "all-aboard", "that-is-right"]);
        Assert.Equal(["all-aboard", "that-is-right"], cheers);
        Assert.Equal(0, SoundManager.Instance.SpeechLeft); // the celebration would cut the praise off
    }

    [Fact]
    public void The_reminder_comes_every_fifteen_seconds_but_only_after_a_release()
    {
        using var stage = Play();
        stage.Sounds.Clear();
        stage.Advance(20);
        Assert.DoesNotContain(Reminder, stage.Sounds);

        stage.Tap("Card2");
        stage.Advance(35); // the hand takes its time, too
        Assert.Equal(2, stage.Sounds.Count(sound => sound == Reminder));
        Assert.True(stage.Shown("Card2").Require<Card>().IsOpen);
    }

    static Stage Play()
    {
        var stage = Stage.Play("WhatHappenNext");
        stage.ExpectState("GamePlay");
        return stage;
    }

    static void Drop(Stage stage, string card)
    {
        stage.Drag(card, "Gap");
        stage.Advance(1);
    }
}
