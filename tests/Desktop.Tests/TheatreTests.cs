using PivranBase.EndGame;

namespace Pivran.Desktop.Tests;

public sealed class TheatreTests : IDisposable
{
    readonly Stage stage = new();

    public TheatreTests() => SoundListenner.EnsureInScene();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_apple_reaches_its_place_everybody_cheers_and_the_play_can_be_seen_again()
    {
        var theatre = stage.Open("Theatre");
        float Gap() => Vector2.Distance(theatre.Find("Apple")!.Position, theatre.Find("Place")!.Position);

        stage.Until(() => stage.CanTap("Again"));
        Assert.True(Gap() < 0.01f);
        Assert.Equal(["theme", "where", "hint", "firework", "there", "cheer"], stage.Sounds.Except(["pop", "right"]));

        stage.Tap("Again");
        Assert.True(Gap() > 1);
        stage.Until(() => theatre.GetInChildren<EndGameController>() != null);
        theatre.Destroy();
        stage.Advance(5);
        stage.ExpectNoErrors();
    }

    [Theory]
    [InlineData("WidgetGuidingHand", "hint")]
    [InlineData("WidgetFireworks", "firework")]
    [InlineData("WidgetCelebration", "cheer")]
    public void A_widget_scene_plays_by_itself(string scene, string sound)
    {
        stage.Open(scene);
        stage.Advance(8);
        stage.ExpectSound(sound);
        stage.ExpectNoErrors();
    }
}
