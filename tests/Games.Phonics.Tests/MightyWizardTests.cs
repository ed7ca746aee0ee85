using Pivran.Game.MightyWizard;

namespace Pivran.Games.Tests;

public sealed class MightyWizardTests
{
    const string Address = "MightyWizard", Call = "MightyWizard/which-sound";

    [Fact]
    public void Either_of_two_bottles_with_the_same_letter_is_right_when_that_letter_is_due()
    {
        using var stage = Stage.Play(Address, Blendings.Of("toys/tent", "t e n t"));
        foreach (var phonic in "ntten") Pour(stage, $"{phonic}");
        stage.Until(() => stage.Spelled() == "ten-");
        Assert.Equal(2, stage.Sounds.Count(sound => sound == "MightyWizard/yuck"));
        Pour(stage, "t");
        stage.ExpectEnd(completed: true);
    }

    [Fact]
    public void Wrong_drops_add_up_over_the_word_until_the_hand_carries_the_right_bottle()
    {
        using var stage = Stage.Play(Address, Blendings.Of("toys/tent", "t e n t"));
        foreach (var phonic in "ntnt") Pour(stage, $"{phonic}");
        Assert.True(stage.ShowsHand());
        Assert.Equal("e", stage.Shown("Ghost").GetInChildren<Text>()!.Value);
    }

    [Fact]
    public void Silence_brings_the_call_and_the_sound_also_after_a_mere_tap_and_after_a_drop()
    {
        using var stage = Stage.Play(Address);
        var bottle = Bottle(stage, "n");
        stage.Sounds.Clear();
        stage.Advance(11);
        Assert.Equal([Call, "f"], stage.Sounds);

        stage.Until(() => stage.Sounds.Count(sound => sound == Call) == 2);
        stage.Tap(bottle);
        stage.Advance(11);
        Assert.Equal([Call, "f", Call, "n", Call, "f"], stage.Sounds.Where(sound => sound != "hint"));

        Pour(stage, "n");
        stage.Advance(13);
        Assert.Equal([Call, "f"], stage.Sounds[^2..]);
    }

    [Fact]
    public void Listening_to_three_bottles_is_no_call_for_help_but_three_drops_beside_the_pot_are()
    {
        using var stage = Stage.Play(Address);
        var bottle = Bottle(stage, "n");
        for (var taps = 0; taps < 3; taps++)
        {
            stage.Tap(bottle);
            stage.Advance(0.5);
        }

        Assert.DoesNotContain("hint", stage.Sounds);

        for (var drops = 0; drops < 3; drops++) Miss(stage, bottle);
        stage.Advance(0.5);
        Assert.Contains("hint", stage.Sounds);
    }

    [Fact]
    public void The_bottles_of_a_long_word_are_all_within_reach_and_hardly_smaller()
    {
        using var stage = Stage.Play(Address, Blendings.Of("animals/butterfly", "b u t t e r f l y"));
        stage.Until(() => stage.CanTap("Bottle"));
        Assert.All(stage.Game.GetAllInChildren<BottleItem>(), bottle =>
        {
            Assert.True(stage.CanTap(bottle.Owner));
            Assert.InRange(bottle.Owner.WorldBounds.Width, 1.9f, 2);
        });
    }

    static void Miss(Stage stage, SceneObject bottle)
    {
        stage.Press(bottle);
        stage.Move(Screen.Size * 0.9f, 0.2);
        stage.Release();
    }

    static void Pour(Stage stage, string text) => stage.Drag(Bottle(stage, text), stage.Shown("Pot"));

    /// <summary>Of two with the same letters, the one that stands for the later sound.</summary>
    static SceneObject Bottle(Stage stage, string text)
    {
        stage.Until(() => stage.CanTap("Bottle"));
        return stage.Game.GetAllInChildren<BottleItem>().Last(bottle => bottle.DataWord.Text == text).Owner;
    }
}
