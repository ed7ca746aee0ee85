using Pivran.Ui;

namespace Pivran.Tests.Ui;

public sealed class UIButtonScaleTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    UIButtonScale Open(string settings = "") => stage.OpenText($"""
        <Canvas>
          <Image name="Go" size="100" scale="2" with="Button UIButtonScale" {settings}/>
          <Object name="Glow" scale="3"/>
          <Object name="Star" scale="4"/>
        </Canvas>
        """).GetInChildren<UIButtonScale>()!;

    float ScaleOf(string name) => MathF.Round(stage.Shown(name).Scale.X, 3);

    [Fact]
    public void It_shrinks_evenly_while_the_first_finger_holds_it_and_grows_back()
    {
        Open();
        stage.Press("Go");
        stage.Step(2);
        Assert.Equal(1.9f, ScaleOf("Go"));

        stage.Press("Go", finger: 1);
        stage.Release(finger: 1);
        stage.Advance(0.5);
        Assert.Equal(1.8f, ScaleOf("Go"));

        stage.Release();
        stage.Advance(0.1);
        Assert.Equal(2, ScaleOf("Go"));
    }

    [Theory]
    [InlineData("""duration="0" """, 1.8f, 3)]
    [InlineData("""duration="0" interactable="false" """, 2, 3)]
    [InlineData("""duration="0" additionalScaleObjects="Glow" """, 1.8f, 2.7f)]
    [InlineData("""duration="0" additionalScaleObjects="Glow" onlyScaleAdditionalObjects="true" """, 2, 2.7f)]
    public void The_template_says_what_shrinks(string settings, float own, float glow)
    {
        Open(settings);
        stage.Press("Go");
        Assert.Equal((own, glow), (ScaleOf("Go"), ScaleOf("Glow")));
    }

    [Fact]
    public void Objects_swapped_in_during_a_press_are_scaled_from_their_own_rest()
    {
        var effect = Open("""duration="0" additionalScaleObjects="Glow" """);
        stage.Press("Go");

        effect.SetAdditionalScaleObjects([null, stage.Shown("Star")]);
        Assert.Equal((1.8f, 3, 3.6f), (ScaleOf("Go"), ScaleOf("Glow"), ScaleOf("Star")));

        stage.Release();
        Assert.Equal((2, 4), (ScaleOf("Go"), ScaleOf("Star")));
    }

    [Fact]
    public void After_a_reset_the_rest_scale_is_taken_anew()
    {
        var effect = Open("""duration="0" """);
        stage.Tap("Go");
        effect.OnDisabled();
        effect.Owner.Scale = new(5);

        stage.Press("Go");
        Assert.Equal(4.5f, ScaleOf("Go"));
    }
}
