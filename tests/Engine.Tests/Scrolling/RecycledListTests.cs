namespace Pivran.Engine.Tests;

public sealed class RecycledListTests : IListSource, IDisposable
{
    readonly Stage stage = new();
    readonly RecycledList list;
    readonly Row header, row;
    int count = 1000, asked;

    public RecycledListTests()
    {
        list = stage.OpenText("""
            <Canvas><RecycledList size="400" spacing="10" padding="20" with="TouchArea RectMask"/></Canvas>
            """).GetInChildren<RecycledList>()!;
        (header, row) = (SceneObject.NewTemplate("Header").Add<Row>(), SceneObject.NewTemplate("Row").Add<Row>());
    }

    public void Dispose() => stage.Dispose();

    sealed class Row : ListCell
    {
        public int Refreshes { get; private set; }

        public override void RefreshCellView() => Refreshes++;
    }

    int IListSource.GetNumberOfCells(RecycledList _) => count;

    float IListSource.GetCellViewSize(RecycledList _, int index) => index == 0 ? 70 : 90;

    ListCell? IListSource.GetCellView(RecycledList asking, int index)
    {
        asked++;
        var view = index == 2 ? null : asking.GetCellView(index == 0 ? header : row);
        return index == 600 ? throw new InvalidOperationException("broken cell") : view;
    }

    string Visible => string.Join(' ', list.VisibleViews.Select(view => view.Index));

    int Views => list.Owner.GetAllInChildren<Row>(includeInactive: true).Count;

    [Theory]
    [InlineData(Axis.Vertical, 0, 55)]
    [InlineData(Axis.Horizontal, -55, 0)]
    public void Cells_lie_in_order_from_the_start_and_a_missing_view_leaves_a_gap(Axis direction, float x, float y)
    {
        var other = stage.OpenText($"""
            <Canvas><RecycledList size="400" spacing="10" padding="20" direction="{direction}"/></Canvas>
            """)
            .GetInChildren<RecycledList>()!;
        other.Source = this;

        Assert.Equal(["Header", "Row", "Row"], other.VisibleViews.Select(view => view.Owner.Name));
        Assert.Null(other.ViewOf(2));
        Assert.Equal(new Vector2(360).With(direction, 90), other.ViewOf(1)!.Owner.Size);
        Assert.Equal(new Vector2(960 + x, 540 + y), Vector2.Round(stage.PointOf(other.ViewOf(1)!.Owner)));
        Assert.Equal((300, 100_010), (other.StartOf(3), other.ContentSize));
    }

    [Fact]
    public void A_handful_of_views_serves_a_thousand_cells_and_one_that_fails_is_a_gap()
    {
        var onScreen = 0;
        list.CellVisibilityChanged += view => onScreen += view.IsShown ? 1 : -1;
        list.Source = this;

        for (var step = 0; step <= 2000; step++) list.NormalizedPosition = step / 2000f;

        Assert.Equal(("996 997 998 999", 996, 4), (Visible, list.FirstVisibleIndex, onScreen));
        Assert.Equal(1000, asked);
        Assert.InRange(Views, 5, 6);
        Assert.Single(stage.Errors);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Appending_neither_jumps_nor_stops_a_fling(bool byHand)
    {
        count = 10;
        list.Source = this;
        stage.Drag(new Vector2(960, 400), new Vector2(960, 700));
        var (position, velocity) = (list.ScrollPosition, list.LinearVelocity);
        Assert.True(velocity > 1000);

        count = 100;
        list.Reload(keepPosition: !byHand);
        if (byHand) (list.ScrollPosition, list.LinearVelocity) = (position, velocity);
        stage.Step();

        Assert.Equal(position + velocity / 60, list.ScrollPosition, tolerance: 2f);
    }

    [Fact]
    public void A_plain_reload_goes_to_the_start_and_a_shorter_list_pulls_the_position_in()
    {
        List<float> reported = [];
        list.Scrolled += scrolled => reported.Add(scrolled.NormalizedPosition);
        list.Source = this;
        list.JumpTo(500);
        count = 10;
        list.Reload(keepPosition: true);
        stage.Step(3);
        list.Reload();
        stage.Step(3);

        Assert.Equal([1, 0], reported);
    }

    [Fact]
    public void A_list_filled_while_hidden_makes_its_views_when_shown()
    {
        list.Owner.SetActive(false);
        list.Reload();
        list.Source = this;
        list.JumpTo(10);
        Assert.Equal(0, asked);

        list.Owner.SetActive(true);
        stage.Step();
        Assert.Equal("10 11 12 13", Visible);
    }

    [Fact]
    public void Refreshing_asks_nothing_and_clearing_destroys_the_views()
    {
        list.Source = this;
        list.JumpTo(10);
        var (view, before) = ((Row)list.ViewOf(10)!, asked);
        list.RefreshVisibleCells();
        Assert.Equal((1, before), (view.Refreshes, asked));

        list.Clear();
        stage.Step();
        Assert.Equal(0, Views);
        list.Reload();
        Assert.Equal("0 1 3", Visible);
    }

    [Theory]
    [InlineData(Ease.Linear, 0.5f)]
    [InlineData(Ease.OutCubic, 0.875f)]
    public void A_jump_ignores_the_finger_ends_on_its_goal_and_calls_back_once(Ease ease, float halfway)
    {
        var (calls, goal) = (0, 1000 + 45 - 100);
        list.Source = this;
        list.JumpTo(900, seconds: 0.5f, done: () => calls += 10);
        list.JumpTo(10, viewportOffset: 0.25f, cellOffset: 0.5f, ease, seconds: 0.5f, () => calls++);

        stage.Drag(new Vector2(960, 400), new Vector2(960, 700), seconds: 13 * Stage.FrameSeconds);
        Assert.Equal(goal * halfway, list.ScrollPosition, tolerance: 1f);
        stage.Advance(1);
        Assert.Equal((goal, 1), (list.ScrollPosition, calls));

        stage.Drag(new Vector2(960, 400), new Vector2(960, 700));
        Assert.True(list.ScrollPosition > goal + 290);
    }

    [Fact]
    public void A_frame_at_rest_allocates_nothing()
    {
        list.Source = this;
        list.Owner.Add<BoxShape>();
        stage.Press(list.Owner);
        stage.Step(5);

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var frame = 0; frame < 20; frame++) FrameLoop.Step(Stage.FrameSeconds);

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void A_source_that_fails_halfway_leaves_no_stray_view()
    {
        list.Source = this;
        list.JumpTo(599);
        Assert.Equal("599 601 602", string.Join(' ', list.Owner.GetAllInChildren<Row>().Select(view => view.Index).Order()));
    }

    [Fact]
    public void A_listener_may_ask_for_views_during_a_reload_and_for_a_reload_during_a_scroll()
    {
        list.Source = this;
        list.CellVisibilityChanged += view =>
        {
            if (asked < 100) list.ViewOf(0);
            if (view is { Index: 50, IsShown: true }) list.Reload();
        };

        list.Reload();
        Assert.Equal(8, asked);

        list.JumpTo(50);
        stage.Step();
        Assert.Equal("0 1 3", Visible);
    }
}
