namespace Pivran.Manager.Story.Tests;

public sealed class MotionWidgetTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_spin_runs_on_evenly_past_its_first_turn()
    {
        var thing = Open("""<Object name="Thing" with="CircularRotationUI"/>""");

        stage.Advance(5);

        Assert.Equal(-450, thing.Rotation, tolerance: 4f);
    }

    [Fact]
    public void A_pop_overshoots_and_settles_while_game_time_stands_still()
    {
        Clock.TimeScale = 0;
        var thing = Open("""<Object name="Thing" with="PopUpScale"/>""");

        stage.Until(() => thing.Scale.X > 0.87f, seconds: 0.25);
        stage.Advance(0.25);

        Assert.Equal(0.8f, thing.Scale.X);
    }

    [Fact]
    public void A_wobble_adds_to_the_rest_pose_and_gives_it_back()
    {
        var thing = Open("""<Object name="Thing" scale="2" rotation="10" with="PulseAndWobbleUI"/>""");
        stage.Advance(1);
        Assert.Equal(2.1f, thing.Scale.X, tolerance: 0.01f);
        Assert.Equal(15, thing.Rotation, tolerance: 0.1f);

        thing.SetActive(false);
        stage.Advance(0.5);

        Assert.Equal((2f, 10f), (thing.Scale.X, thing.Rotation));
    }

    [Theory]
    [InlineData(0.25, 25, 0.5)]
    [InlineData(5, 500, 1)]
    [InlineData(9, 900, 0.5)]
    [InlineData(15, 500, 1)]
    public void A_drifting_picture_fades_at_both_ends_of_every_pass(double seconds, float x, float alpha)
    {
        var thing = Open("""
            <Object name="From" size="0"/>
            <Object name="To" at="1000 0" size="0"/>
            <Image name="Thing" size="10"><AnimMoveBackTransection pointStart="From" pointEnd="To" moveDuration="10"/></Image>
            """);

        stage.Advance(seconds);

        Assert.Equal(x, thing.AnchoredPosition.X, tolerance: 6f);
        Assert.Equal(alpha, thing.Require<Image>().Alpha, tolerance: 0.08f);
    }

    SceneObject Open(string parts) =>
        stage.OpenText($"""<Canvas namespace="Pivran.Manager.Story.Shared">{parts}</Canvas>""").Find("Thing")!;
}
