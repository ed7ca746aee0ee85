using Pivran.Game.BuildTheBridge;

namespace Pivran.Games.Tests;

public sealed class BuildTheBridgeTests
{
    const string Address = "BuildTheBridge";

    [Theory]
    [InlineData("food/cake", "c a_e k", "c--- ca-e cake", "c a_e k cake.slow cake")]
    [InlineData("toys/tent", "t e n t", "t--- te-- ten- tent", "t e n t tent")]
    public void Each_sound_fills_its_letters_and_the_last_completes_the_bridge(
        string word, string phonics, string steps, string review)
    {
        using var stage = Stage.Play(Address, Blendings.Of(word, phonics));
        foreach (var (phonic, spelled) in phonics.Split(' ').Zip(steps.Split(' ')))
        {
            stage.Tap(Bubble(stage, phonic).Owner);
            stage.Advance(0.3);
            Assert.Equal(spelled, stage.Spelled());
        }

        stage.ExpectState("EndTurn");
        stage.Sounds.Clear();
        stage.ExpectEnd(completed: true);
        Assert.Equal("laid6", stage.Shown("Planks").Require<SkeletonGraphic>().CurrentAnimation);
        Assert.Equal(review, string.Join(' ', stage.Sounds.SkipWhile(sound => sound != review[..1])));
    }

    [Fact]
    public void The_task_is_said_to_its_end_before_the_word()
    {
        using var stage = Stage.Play(Address);
        stage.Until(() => stage.Sounds.Contains("BuildTheBridge/make-a-word"));
        var (task, began) = (SoundManager.Instance.LastSpoken!, Clock.UnscaledTime);
        stage.Until(() => stage.Sounds.Contains("plant"));
        Assert.True(Clock.UnscaledTime - began >= task.Length - Stage.FrameSeconds);
    }

    [Fact]
    public void Only_three_wrong_taps_in_a_row_make_the_right_bubble_pulse()
    {
        using var stage = Stage.Play(Address, Blendings.Of("nature/sun", "s u n"));
        foreach (var phonic in "nnsnn") stage.Tap(Bubble(stage, $"{phonic}").Owner);
        Assert.False(Bubble(stage, "u").IsPulsing);
        stage.Tap(Bubble(stage, "n").Owner);
        Assert.True(Bubble(stage, "u").IsPulsing);
    }

    [Fact]
    public void A_word_of_one_sound_is_refused()
    {
        using var stage = Stage.Play(Address, Blendings.Of("nature/sun", "s"));
        stage.ExpectEnd(completed: false);
        stage.ExpectLogged("Out of range list");
    }

    /// <summary>Of two with the same letters, the one that stands for the later sound.</summary>
    static BubbleManager Bubble(Stage stage, string text)
    {
        stage.Until(() => stage.CanTap("Bubble"));
        return stage.Game.GetAllInChildren<BubbleManager>().Last(bubble => bubble.Text == text);
    }
}
