/*
 * Tests which points a shape contains, which shapes touch, and when contacts are reported. Scenes
 * are written as short text, and Open wraps them in a Canvas and returns their shapes, which the
 * tests address by position. Feeler handlers write "own-other" into the contacts list they are
 * given, so its length is the number of reports so far.
 */
namespace Pivran.Engine.Tests;

public sealed class OverlapTests : IDisposable
{
    /// <summary>
    /// An L lying on its side: a bar along the bottom up to y 20 and one on the right from x 80.
    /// The hollow at its upper left is inside the bounding box but outside the shape.
    /// </summary>
    const string Hook = """PolygonShape points="0 0, 100 0, 100 100, 80 100, 80 20, 0 20" """;

    readonly Stage stage = new();
    readonly List<string> contacts = [];

    public void Dispose() => stage.Dispose();

    sealed class Feeler(List<string> contacts) : Component, IContactHandler
    {
        public void OnContact(Shape other) => contacts.Add($"{Owner.Name}-{other.Owner.Name}");
    }

    Shape[] Open(string shapes) => [.. stage.OpenText($"<Canvas>{shapes}</Canvas>").GetAllInChildren<Shape>()];

    /// <summary>
    /// Layer 2 is outside Layers.Default and layer 5 is within it, which is why B appears only when
    /// all layers are asked for.
    /// </summary>
    static string At(int layers = Layers.Default) =>
        string.Concat(Overlap.At(Vector2.Zero, layers).Select(shape => shape.Owner.Name));

    /// <summary>
    /// Points are in canvas units, divided by 100 for the world. A box of 100 turned by 45 degrees
    /// reaches 70.7 along the axis, so (65, 0) is inside, while (45, 45) lies 63.6 out, past the
    /// edge at 50. A scale of 0 or a polygon of two points contains nothing.
    /// </summary>
    [Theory]
    [InlineData("""BoxShape Object.size="100" pivot="bottom-left" """, 90, 90, true)]
    [InlineData("""BoxShape size="100" rotation="45" """, 45, 45, false)]
    [InlineData("""BoxShape size="100" rotation="45" """, 65, 0, true)]
    [InlineData("""BoxShape size="100" scale="0" """, 0, 0, false)]
    [InlineData("""CircleShape radius="50" scale="2" """, 95, 0, true)]
    [InlineData("""CircleShape size="100" """, 40, 40, false)]
    [InlineData("""CircleShape radius="10" offset="100 0" scale="-1 1" """, -100, 0, true)]
    [InlineData(Hook, 90, 90, true)]
    [InlineData(Hook, 60, 40, false)]
    [InlineData("""PolygonShape points="0 0, 10 10" """, 0, 0, false)]
    public void A_shape_moves_turns_and_scales_with_its_object(string shape, float x, float y, bool inside) =>
        Assert.Equal(inside, Open($"""<{shape} name="A"/>""")[0].Contains(new Vector2(x, y) / 100));

    /// <summary>
    /// The crossed bars touch with no corner inside the other, and the small circle with no
    /// outlines meeting. At (95, 95) the circle's centre is 63.6 from the box corner, more than its
    /// radius of 50, although the bounding boxes overlap.
    /// </summary>
    [Theory]
    [InlineData("""BoxShape size="300 10" """, """BoxShape size="10 300" """, true)]
    [InlineData("""BoxShape size="300" """, """CircleShape radius="5" """, true)]
    [InlineData("""BoxShape size="100" """, """CircleShape radius="50" at="95 0" """, true)]
    [InlineData("""BoxShape size="100" """, """CircleShape radius="50" at="95 95" """, false)]
    [InlineData("""CircleShape radius="50" """, """CircleShape radius="50" at="99 0" """, true)]
    [InlineData(Hook, """BoxShape size="30" at="50 50" """, false)]
    public void Shapes_touch_by_their_real_outlines(string one, string other, bool touch)
    {
        var shapes = Open($"""<{one} name="A"/><{other} name="B"/>""");
        Assert.Equal((touch, touch), (shapes[0].Touches(shapes[1]), shapes[1].Touches(shapes[0])));
    }

    [Fact]
    public void A_query_sees_changes_at_once_in_an_order_that_hiding_does_not_change()
    {
        var shapes =
            Open("""<BoxShape name="A"/><BoxShape name="B" layer="2"/><BoxShape name="C" layer="5"/><BoxShape name="D"/>""");
        shapes[0].Owner.SetActive(false);
        Assert.Equal("CD", At());
        shapes[0].Owner.SetActive(true);
        Assert.Equal(("ACD", "ABCD", "C"), (At(), At(Layers.All), At(Layers.Only(5))));

        // Three ways to leave the query, namely destroyed, disabled and moved off, all count
        // without a step. B is still there, but on a layer that is not asked for.
        shapes[0].Owner.Destroy();
        shapes[2].Enabled = false;
        shapes[3].Owner.AnchoredPosition = new(5000, 0);
        Assert.Equal("", At());
    }

    [Fact]
    public void A_contact_is_told_to_both_sides_once_each_time_that_it_begins()
    {
        var shapes = Open("""<CircleShape name="Hand" radius="20" at="500 0"/><CircleShape name="Dot" radius="20"/>""");
        foreach (var shape in shapes) shape.Owner.Add(new Feeler(contacts));
        stage.Step();
        Assert.Empty(contacts);

        shapes[0].Owner.AnchoredPosition = Vector2.Zero;
        // The contact is told here, twice because both sides have a Feeler. The five steps that
        // follow must add nothing while the shapes stay together.
        Overlap.TestContacts();
        Assert.Equal(["Hand-Dot", "Dot-Hand"], contacts);
        stage.Step(5);
        Assert.Equal(2, contacts.Count);

        // Switching a shape off and on ends its contact even with no step in between, so both
        // sides are told again.
        shapes[1].Enabled = false;
        shapes[1].Enabled = true;
        stage.Step();
        Assert.Equal(4, contacts.Count);

        // One step is run while the shapes are apart and one after the return, which makes a new
        // contact and the fifth and sixth report.
        shapes[0].Owner.AnchoredPosition = new(500, 0);
        stage.Step();
        shapes[0].Owner.AnchoredPosition = Vector2.Zero;
        stage.Step();
        Assert.Equal(6, contacts.Count);
    }

    /// <summary>
    /// Only Hand has a Feeler, so a contact adds one entry. If the shapes stay together while it is
    /// disabled, enabling it tells nothing new; if they part and meet again, the count is 2.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(500, 2)]
    public void A_contact_begins_anew_only_if_the_shapes_have_parted_even_while_nobody_listened(float meanwhileAt, int told)
    {
        var shapes = Open("""<CircleShape name="Hand" radius="20"/><CircleShape name="Dot" radius="20"/>""");
        var feeler = shapes[0].Owner.Add(new Feeler(contacts));
        stage.Step();

        feeler.Enabled = false;
        shapes[0].Owner.AnchoredPosition = new(meanwhileAt, 0);
        stage.Step();
        feeler.Enabled = true;
        shapes[0].Owner.AnchoredPosition = Vector2.Zero;
        stage.Step();

        Assert.Equal(told, contacts.Count);
    }
}
