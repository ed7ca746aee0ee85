using Pivran.Manager.Home;
using Pivran.Support;
using Pivran.Support.Tooltips;

namespace Pivran.Tests.Home;

public sealed class LayoutPartTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(50, 100)]
    [InlineData(200, 200)]
    [InlineData(500, 300)]
    public void A_clamped_fitter_keeps_to_its_limits(int content, int width)
    {
        var row = Open($"""
            <RowLayout name="It" size="10" with="ClampedContentSizeFitter" width="preferred" sizeMin="100 0" sizeMax="300 1080">
              <Object size="{content}"/>
            </RowLayout>
            """);

        Assert.Equal(width, row.Width);
    }

    [Fact]
    public void An_optimized_layout_stands_still_until_it_is_triggered()
    {
        var row = Open("""<RowLayout name="It" with="LayoutOptimizer"><Object name="Cell" size="100" repeat="2"/></RowLayout>""");
        row.Children[0].SetActive(false);
        stage.Step(2);
        Assert.Equal(50, row.Children[1].LocalPosition.X);

        row.Require<LayoutOptimizer>().TriggerRebuild();
        stage.Step(2);

        Assert.Equal((0, false), (row.Children[1].LocalPosition.X, row.Require<RowLayout>().Enabled));
    }

    [Theory]
    [InlineData("Desktop", "", true, false)]
    [InlineData("MASSTEL Tab", "", false, true)]
    [InlineData("MASSTEL Tab", "replaceWithRectClip='false'", false, false)]
    [InlineData("Desktop", "onlyOnMasstelDevices='false'", false, true)]
    public void Masks_give_way_on_slow_devices(string model, string settings, bool masked, bool clipped)
    {
        Device.Model = model;

        var panel = Open($"""<Panel name="It" with="Mask SoftMask MaskOptimizer" {settings}/>""");

        Assert.Equal((masked, masked), (panel.Require<Mask>().Enabled, panel.Require<SoftMask>().Enabled));
        Assert.Equal(clipped, panel.Get<RectMask>() is { Enabled: true });
    }

    [Theory]
    [InlineData(-0.2f, 400)]
    [InlineData(0.25f, 300)]
    [InlineData(1.5f, 0)]
    public void The_cover_of_a_progress_bar_shrinks(float progress, float width)
    {
        var bar = Open("""<Progressbar name="It" size="400 40" fill="Cover"><Object name="Cover"/></Progressbar>""");

        bar.Require<Progressbar>().SetProgress(progress);

        Assert.Equal(width, bar.Children[0].Width);
    }

    [Fact]
    public void A_gradient_spans_whatever_the_text_says_until_it_is_switched_off()
    {
        var label = Open(
            """<Text name="It" value="a" with="KestanHorizontalGradient" leftColor="#FF0000" rightColor="#0000FF"/>""");
        var text = label.Require<Text>();

        text.Value = " ab<color=#FFFFFF00>c</color>d ";
        Assert.Contains(new Color(1, 0, 0), text.Characters[1].Colors);
        Assert.Contains(new Color(0, 0, 1), text.Characters[4].Colors);
        Assert.All(text.Characters[3].Colors, color => Assert.Equal(0, color.A));

        label.Require<KestanHorizontalGradient>().Enabled = false;
        Assert.All(text.Characters[1].Colors, color => Assert.Equal(text.Color, color));
    }

    [Theory]
    [InlineData("false", true)]
    [InlineData("true", false)]
    public void Away_from_Android_a_background_goes_only_when_forced(string forced, bool isDrawn)
    {
        var picture = Open(
            $"""<Image name="It" with="BackgroundOptimizer" forceOptimize="{forced}" imageComponentsToDisable="."/>""");

        Assert.Equal(isDrawn, picture.Require<Image>().Enabled);
    }

    [Fact]
    public void The_latest_tooltip_target_of_an_id_takes_over_when_the_registered_one_goes()
    {
        var targets = Enumerable.Range(0, 3).Select(_ => TooltipTarget.Attach(new SceneObject("Tile"), "first")).ToList();
        Assert.Same(targets[0], TooltipTarget.GetTarget("first"));

        targets[0].Owner.SetActive(false);
        Assert.Same(targets[2], TooltipTarget.GetTarget("first"));

        targets[2].TargetId = "other";
        Assert.Equal((targets[1], targets[2]), (TooltipTarget.GetTarget("first"), TooltipTarget.GetTarget("other")));
    }

    SceneObject Open(string element)
    {
        stage.OpenText($"<Canvas>{element}</Canvas>");
        stage.Step(2);
        return stage.Shown("It");
    }
}
