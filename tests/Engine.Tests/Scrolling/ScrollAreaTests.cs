namespace Pivran.Engine.Tests;

public sealed class ScrollAreaTests : IDisposable
{
    static readonly Vector2 Middle = new(960, 540);

    readonly Stage stage = new();
    readonly ScrollArea column, row;
    int clicks;

    public ScrollAreaTests()
    {
        var canvas = stage.OpenText("""
            <Canvas>
              <ScrollArea name="Column" size="600" horizontal="false" content="Rows" with="TouchArea RectMask">
                <ColumnLayout name="Rows" anchor="top" pivot="top" size="600 0" with="SizeFitter" height="preferred">
                  <ScrollArea name="Row" size="600" vertical="false" content="Tile">
                    <Panel name="Tile" anchor="left" pivot="left" size="2600 600" with="Button"/>
                  </ScrollArea>
                  <Object name="Rest" size="600 2000"/>
                </ColumnLayout>
              </ScrollArea>
            </Canvas>
            """);
        (column, row) = (canvas.Find("Column")!.Require<ScrollArea>(), canvas.Find("Row")!.Require<ScrollArea>());
        canvas.GetInChildren<Button>()!.Clicked += () => clicks++;
    }

    public void Dispose() => stage.Dispose();

    sealed class Forgetful : ScrollArea
    {
        public override void OnDragEnd(PointerEvent pointer) { }
    }

    void DragAndHold(Vector2 way)
    {
        stage.Press(Middle);
        stage.Move(Middle + way, seconds: 0.2);
        stage.Advance(0.5);
    }

    [Theory]
    [InlineData(-200, 40, 200, 0)]
    [InlineData(-40, 200, 0, 200)]
    public void A_drag_belongs_to_the_innermost_area_of_its_axis(float x, float y, float rowMoved, float columnMoved)
    {
        DragAndHold(new(x, y));
        stage.Release();
        stage.Advance(1);

        Assert.Equal(rowMoved, row.Offset.X, tolerance: 0.1f);
        Assert.Equal(columnMoved, column.Offset.Y, tolerance: 0.1f);
        Assert.Equal(1 - columnMoved / 2000, column.VerticalPosition, tolerance: 0.001f);
        Assert.Equal(0, clicks);
    }

    [Fact]
    public void A_fling_glides_on_at_time_scale_0_and_its_last_report_comes_at_rest()
    {
        Clock.TimeScale = 0;
        List<float> speeds = [];
        column.ValueChanged += _ => speeds.Add(column.Velocity.Y);

        stage.Drag(Middle, Middle + new Vector2(0, 250));
        Assert.InRange(column.Velocity.Y, 900, 1000);
        stage.Advance(5);

        Assert.InRange(column.Offset.Y, 700, 780);
        Assert.Equal(0, speeds[^1]);
        speeds.Clear();
        stage.Advance(1);
        Assert.Empty(speeds);
    }

    [Fact]
    public void The_touch_that_stops_a_fling_is_no_tap_but_the_next_is()
    {
        stage.Drag(Middle, Middle - new Vector2(250, 0));
        stage.Tap(Middle);
        Assert.Equal((Vector2.Zero, 0), (row.Velocity, clicks));
        stage.Tap(Middle);
        Assert.Equal(1, clicks);
    }

    [Theory]
    [InlineData(true, -250, -100)]
    [InlineData(false, 0, 0)]
    public void Past_its_end_the_content_resists_and_comes_back(bool elastic, float least, float most)
    {
        column.Elastic = elastic;
        DragAndHold(new(0, -400));
        Assert.InRange(column.Offset.Y, least, most);

        stage.Release();
        stage.Advance(1);
        Assert.Equal((1, Vector2.Zero), (column.VerticalPosition, column.Velocity));

        column.Velocity = new(0, 20_000);
        stage.Advance(2);
        Assert.Equal((0, Vector2.Zero), (column.VerticalPosition, column.Velocity));
    }

    [Fact]
    public void The_wheel_passes_the_row_by_and_stops_at_the_end()
    {
        stage.Wheel(Middle, 1);
        stage.Advance(1);
        Assert.Equal((0, 160), (row.Offset.X, MathF.Round(column.Offset.Y)));

        stage.Wheel(Middle, -50);
        stage.Step(3);
        Assert.Equal(1, column.VerticalPosition);
    }

    [Fact]
    public void A_jump_to_the_bottom_counts_content_that_has_just_grown()
    {
        stage.Shown("Rest").Height = 3000;
        column.VerticalPosition = 0;
        Assert.Equal(3000, column.Offset.Y);
    }

    [Fact]
    public void An_area_whose_own_handler_swallows_the_end_of_a_drag_still_springs_back()
    {
        var forgetful = column.Owner.Add(new Forgetful { Content = column.Content });
        column.RemoveNow();
        stage.Press(Vector2.One, finger: 1); // holds the tablet
        DragAndHold(new(0, -200));
        Assert.True(forgetful.VerticalPosition > 1);

        stage.Release();
        stage.Advance(1);
        Assert.Equal(1, forgetful.VerticalPosition);
    }

    [Fact]
    public void A_second_finger_and_a_locked_axis_move_nothing()
    {
        DragAndHold(new(0, 100));
        stage.Press(Middle, finger: 1);
        stage.Move(Middle + new Vector2(0, 200), finger: 1);
        stage.Release(finger: 1);
        Assert.True(column.IsDragging);

        column.Vertical = false;
        stage.Move(Middle + new Vector2(0, 250));
        Assert.Equal(100, column.Offset.Y, tolerance: 0.1f);
    }
}
