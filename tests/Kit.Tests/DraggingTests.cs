using Pivran.Game.Helper;

namespace Pivran.Tests.Core;

public sealed class DraggingTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    static SceneObject Box(float x, float y, float width, float height) =>
        new("Box") { Size = new(width, height), Position = new(x, y) };

    [Theory]
    [InlineData(0, 20, 20, 100)]
    [InlineData(50, 20, 20, 50)]
    [InlineData(60, 20, 20, 0)]
    [InlineData(0, 200, 200, 25)]
    [InlineData(0, 0, 20, 0)]
    [InlineData(0, -20, -20, 0)]
    public void The_overlap_is_a_share_of_the_first_rectangle(float x, float width, float height, float percent) =>
        Assert.Equal(percent, OverlapAnalyzer.CalculateOverlapPercentage(Box(x, 0, width, height), Box(0, 0, 100, 100)));

    [Fact]
    public void The_limits_keep_the_edges_inside_wherever_the_pivot_is()
    {
        var (item, container) = (Box(7, 7, 100, 50), Box(500, 250, 1000, 500));
        Assert.Equal([475, 950, 25, 50], UIDragLimiter.CalculateWorldSpaceLimits(item, container)!);

        item.Pivot = Vector2.Zero;
        var limits = UIDragLimiter.CalculateWorldSpaceLimits(item, container)!;
        Assert.Equal([450, 900, 0, 0], limits);
        Assert.Equal((true, false), (UIDragLimiter.Allows(limits, new(899, 1)), UIDragLimiter.Allows(limits, new(900, 1))));
    }

    [Fact]
    public void A_destroyed_rectangle_gives_nothing_and_is_logged()
    {
        var gone = Box(0, 0, 10, 10);
        gone.DestroyNow();

        Assert.Null(UIDragLimiter.CalculateWorldSpaceLimits(gone, Box(0, 0, 10, 10)));
        Assert.Equal(0, OverlapAnalyzer.CalculateOverlapPercentage(Box(0, 0, 10, 10), gone));
        Assert.StartsWith("UIDragLimiter:", Assert.Single(stage.Errors));
        stage.ExpectLogged("OverlapAnalyzer:");
    }

    [Fact]
    public void A_dragged_element_follows_see_through_and_stays_where_it_is_dropped()
    {
        var group = stage.OpenText("""
            <Canvas><TouchArea name="Basket" at="400 0" size="300"/><Image name="Apple" size="100" with="UIDragHandler"/></Canvas>
            """).GetInChildren<CanvasGroup>()!;

        stage.Press("Apple");
        stage.Move(stage.PointOf("Basket"), seconds: 0.1);
        Assert.Equal((0.6f, "Basket"), (group.Alpha, Input.ObjectsAt(Input.Position)[0].Name));

        stage.Release();
        Assert.Equal((1, "Apple"), (group.Alpha, Input.ObjectsAt(Input.Position)[0].Name));
        Assert.Equal(new Vector2(400, 0), Vector2.Round(group.Owner.LocalPosition));
    }
}
