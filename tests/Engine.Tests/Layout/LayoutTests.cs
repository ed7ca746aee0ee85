namespace Pivran.Engine.Tests;

public sealed class LayoutTests : IDisposable
{
    const string Cards = """<Object name="Card" repeat="3" size="100 50"/>""";

    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    sealed class HomeKeeper : Component
    {
        public Vector2 Home { get; private set; }

        protected override void OnWake() => Home = Owner.LocalPosition;
    }

    sealed class Broken : SizeFitter
    {
        protected override float Limit(Axis axis, float size) => throw new InvalidOperationException("broken");
    }

    SceneObject Open(string group) => stage.OpenText($"<Canvas>{group}</Canvas>").Children[0];

    SceneObject FittedRow() =>
        Open($"""<RowLayout size="0 50" spacing="20"><SizeFitter width="preferred"/>{Cards}</RowLayout>""");

    static string Each(SceneObject group, Func<SceneObject, object> read) =>
        string.Join(", ", group.Children.Where(child => child.ActiveSelf).Select(read));

    static string Places(SceneObject group) =>
        Each(group, child => $"{Whole(child.LocalPosition.X)} {Whole(child.LocalPosition.Y)}");

    static int Whole(float value) => (int)MathF.Round(value);

    [Theory]
    [InlineData("RowLayout", """spacing="20" """, "-120 0, 0 0, 120 0")]
    [InlineData("RowLayout", """align="top-left" padding="10 20" """, "-240 155, -140 155, -40 155")]
    [InlineData("RowLayout", """align="bottom-right" """, "50 -175, 150 -175, 250 -175")]
    [InlineData("RowLayout", """childWidth="fill" """, "-200 0, 0 0, 200 0")]
    [InlineData("ColumnLayout", """spacing="10" align="top" """, "0 175, 0 115, 0 55")]
    [InlineData("GridLayout", """columns="2" cellSize="100" spacing="20" """, "-60 60, 60 60, -60 -60")]
    [InlineData("GridLayout", """rows="1" cellSize="300" """, "-300 0, 0 0, 300 0")]
    [InlineData("GridLayout", """cellSize="250 100" align="top-left" """, "-175 150, 75 150, -175 50")]
    public void Groups_place_their_children_in_sibling_order(string kind, string settings, string places) =>
        Assert.Equal(places, Places(Open($"""<{kind} size="600 400" {settings}>{Cards}</{kind}>""")));

    [Theory]
    [InlineData(150, "100, 50")]
    [InlineData(275, "150, 125")]
    [InlineData(700, "200, 500")]
    public void Room_goes_to_the_minimums_then_the_preferences_then_the_flexible(int room, string widths)
    {
        var row = Open($"""
            <RowLayout size="{room} 50" childWidth="preferred">
              <LayoutElement name="A" minWidth="100" preferredWidth="200"/>
              <LayoutElement name="B" minWidth="50" preferredWidth="200" flexibleWidth="1"/>
            </RowLayout>
            """);
        Assert.Equal(widths, Each(row, child => child.Width));
    }

    [Fact]
    public void Hidden_ignored_and_condemned_children_take_no_room()
    {
        var row = FittedRow();
        row.Children[0].SetActive(false);
        row.Children[1].Add<LayoutElement>().Ignore = true;
        row.Children[2].Destroy();
        var fresh = new SceneObject("Fresh", row) { Size = new(80, 50) };

        Layout.Rebuild(row);

        Assert.Equal((80, 0), (row.Width, fresh.LocalPosition.X));
    }

    [Fact]
    public void Reading_rebuilds_nothing_and_the_end_of_the_frame_does()
    {
        var row = FittedRow();
        row.Children[0].Width = 200;
        Assert.Equal(340, row.Width);
        stage.Step();
        Assert.Equal(440, row.Width);
    }

    [Fact]
    public void A_rule_that_fails_is_logged_once_and_spoils_nothing_after_it()
    {
        new SceneObject("Odd").Add<Broken>();
        var row = FittedRow();
        row.Children[0].Width = 200;

        stage.Step(2);

        Assert.Equal(440, row.Width);
        Assert.Contains("broken", Assert.Single(stage.Errors));
    }

    [Fact]
    public void A_frame_without_changes_lays_nothing_out()
    {
        var row = FittedRow();
        row.Children[0].AnchoredPosition = new(0, 300);
        stage.Step(3);
        Assert.Equal("0 300, 0 0, 120 0", Places(row));
    }

    [Theory]
    [InlineData(true, true)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void Switching_off_runs_the_pass_that_is_due_and_then_everything_stays(bool groupFirst, bool shown)
    {
        var row = FittedRow();
        row.SetActive(shown);
        Component[] rules = [row.Require<RowLayout>(), row.Require<SizeFitter>()];
        row.Children[2].SetActive(false);

        foreach (var rule in groupFirst ? rules : Enumerable.Reverse(rules)) rule.Enabled = false;
        Assert.Equal(("-60 0, 60 0", 220), (Places(row), row.Width));

        row.Children[0].SetActive(false);
        stage.Step();
        Assert.Equal(("60 0", 220), (Places(row), row.Width));
        Assert.Equal("60 0", Places(row.Copy(row.Parent)));
    }

    [Fact]
    public void Switching_on_and_off_within_a_frame_lays_out_once()
    {
        var row = Open($"""<RowLayout size="600 50" enabled="false">{Cards}</RowLayout>""");
        Assert.Equal("0 0, 0 0, 0 0", Places(row));
        row.Require<RowLayout>().Enabled = true;
        row.Require<RowLayout>().Enabled = false;
        Assert.Equal("-100 0, 0 0, 100 0", Places(row));
    }

    [Fact]
    public void A_copy_and_a_child_shown_for_the_first_time_wake_in_their_places()
    {
        var row = FittedRow();
        var hidden = new SceneObject("Late", row, active: false) { Size = new(100, 50) }.Add<HomeKeeper>();

        hidden.Owner.SetActive(true);
        Assert.Equal(180, hidden.Home.X);
        Assert.Equal(240, hidden.Copy(row).Home.X);
        Assert.Equal(240, row.Copy(row.Parent).GetAllInChildren<HomeKeeper>()[1].Home.X);
    }

    [Fact]
    public void Nested_fitters_follow_a_text_in_one_pass_on_a_hidden_page_too()
    {
        var page = Open("""
            <RowLayout active="false" size="0 80" spacing="10" with="SizeFitter" width="preferred">
              <RowLayout name="Chip" size="0 80" padding="20 0" childWidth="preferred" with="SizeFitter" width="preferred">
                <Text value="cat" size="0 80"/>
              </RowLayout>
              <Object size="100"/>
            </RowLayout>
            """);
        var text = page.GetInChildren<Text>()!;

        text.Value = "a long caterpillar";
        stage.Step();

        Assert.Equal(MathF.Ceiling(text.PreferredWidth) + 40 + 10 + 100, page.Width);
        Assert.Single(text.Lines);
    }

    [Fact]
    public void A_text_in_a_column_gets_its_height_from_its_width()
    {
        var column = Open("""
            <ColumnLayout size="2000 0" childWidth="fill" childHeight="preferred" with="SizeFitter" height="preferred">
              <Text name="Story" value="The little cat sat on the big red mat."/>
            </ColumnLayout>
            """);
        var oneLine = column.Height;

        column.Width = 300;
        stage.Step();

        Assert.InRange(column.Height / oneLine, 2.5f, 5.5f);
    }
}
