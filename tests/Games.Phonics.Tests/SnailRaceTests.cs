using Pivran.Game.SnailBlast;

namespace Pivran.Games.Tests;

public sealed class SnailRaceTests
{
    const string Address = "SnailBlast", Call = "SnailRace/tap-the-button";

    [Theory]
    [InlineData("animals/cat", "c a t", "c a t cat.slow cat")]
    [InlineData("animals/fox", "f o x", "f o x fox fox")]
    public void A_word_is_read_in_three_ways_and_the_normal_reading_stands_in_for_a_slow_one(
        string word, string phonics, string heard)
    {
        using var stage = Stage.Play(Address, Blendings.Of(word, phonics));
        foreach (var button in (string[])["Crawl", "Skate", "Jet"])
        {
            stage.TapWhenThere(button);
            Assert.False(stage.CanTap(button));
        }

        stage.ExpectEnd(completed: true);
        Assert.Equal(heard, string.Join(' ', stage.Sounds.Where(heard.Split(' ').Contains)));
        Assert.Single(stage.Sounds, Call);
    }

    [Fact]
    public void A_long_word_stays_on_its_board()
    {
        using var stage = Stage.Play(Address, Blendings.Of("animals/frog", "sh o m sh r a m sh"));
        stage.Until(() => stage.Sounds.Contains(Call));

        var sounds = stage.Game.GetAllInChildren<WordItemCtrl>();
        Assert.Equal(8, sounds.Count);
        Assert.True(sounds[0].Owner.WorldBounds.Left > stage.Shown("Board").WorldBounds.Left);
        Assert.True(sounds[^1].Owner.WorldBounds.Right < stage.Shown("Board").WorldBounds.Right);
    }

    [Fact]
    public void The_hand_of_silence_leaves_at_any_tap_but_that_of_three_stray_taps_stays()
    {
        using var stage = Stage.Play(Address);
        var grass = Screen.FromWorld(new(-7, -3));
        stage.Until(() => stage.Sounds.Contains(Call));
        stage.Advance(15);
        Assert.False(stage.ShowsHand());
        stage.Until(stage.ShowsHand, seconds: 6);

        stage.Tap(grass);
        stage.Tap(grass);
        Assert.False(stage.ShowsHand());
        stage.Tap(grass);
        stage.Tap(grass);
        stage.Advance(20);
        Assert.True(stage.ShowsHand());

        stage.Tap("Crawl");
        Assert.False(stage.ShowsHand());
    }
}
