/*
 * Checks focus, typing, composition, caret movement and scrolling of a text field. The constructor
 * opens one field with a hint and a label and sends its four events to a single list, so tests can
 * compare the order between kinds of event as well as their texts. Input goes through the Stage as
 * typed text, keys and taps, and reaches the field only while it has the focus.
 */
namespace Pivran.Engine.Tests;

public sealed class TextFieldTests : IDisposable
{
    readonly Stage stage = new();
    readonly List<string> heard = [];
    readonly TextField field;

    public TextFieldTests()
    {
        field = stage.OpenText("""
            <Canvas>
              <Panel name="Field" size="400 150" with="TextField" placeholder="Hint">
                <Text name="Hint" value="Search"/>
                <Text name="Label" align="top-left"/>
              </Panel>
            </Canvas>
            """).GetInChildren<TextField>()!;
        field.Selected += text => heard.Add($"selected {text}");
        field.Changed += text => heard.Add($"changed {text}");
        field.Submitted += text => heard.Add($"submitted {text}");
        field.Deselected += text => heard.Add($"deselected {text}");
    }

    public void Dispose() => stage.Dispose();

    void TypeOneByOne(string text)
    {
        field.Focus();
        // Goes by runes, so a surrogate pair arrives whole while a combining mark arrives alone,
        // after its base letter.
        foreach (var letter in text.EnumerateRunes()) stage.Type(letter.ToString());
    }

    [Fact]
    public void It_listens_from_a_tap_on_it_until_a_tap_elsewhere()
    {
        stage.Type("early");
        stage.Tap("Field");
        Assert.True(InputFocus.WantsText);
        stage.Type("cat");
        stage.PressKey(Key.Enter);
        stage.Tap(new Vector2(10, 10));
        stage.Type("late");

        Assert.Equal(["selected ", "changed cat", "submitted cat", "deselected cat"], heard);
        // The hint stays hidden after the focus is lost because the field still holds "cat".
        Assert.False(InputFocus.WantsText || field.Owner.Find("Hint")!.ActiveSelf);
    }

    [Fact]
    public void Code_sets_the_text_aloud_or_silently_and_hiding_takes_the_focus()
    {
        field.Value = "dog";
        field.SetSilently("<b>hen");
        field.Focus();
        field.Owner.SetActive(false);

        Assert.Equal(["changed dog", "selected <b>hen", "deselected <b>hen"], heard);
        // The label's plain value keeps "<b>" as typed characters; it is not taken as markup.
        Assert.Equal("<b>hen", field.Owner.Find("Label")!.Require<Text>().PlainValue);
    }

    /// <summary>
    /// Marks in either order compose to one letter, and the limit counts composed text: with 3,
    /// "Việ" fits and the t is refused. The cat takes two UTF-16 units, so after "ab" it would
    /// exceed 3 and is dropped whole. Tabs and line ends are left out.
    /// </summary>
    [Theory]
    [InlineData("Vie\u0302\u0323t", 0, "Vi\u1EC7t")]
    [InlineData("Vie\u0323\u0302t", 3, "Vi\u1EC7")]
    [InlineData("ngu\u031Bo\u031B\u0300i", 0, "ng\u01B0\u1EDDi")]
    [InlineData("\u0E19\u0E49\u0E33", 0, "\u0E19\u0E49\u0E33")]
    [InlineData("ab\U0001F431", 3, "ab")]
    [InlineData("a\tb\n", 0, "ab")]
    public void Typed_text_arrives_composed_and_within_the_limit(string typed, int limit, string expected)
    {
        field.MaxLength = limit;
        TypeOneByOne(typed);
        Assert.Equal(expected, field.Value);

        // The same text set in one piece must obey the same rules as text typed letter by letter.
        field.Value = typed;
        Assert.Equal(expected, field.Value);
    }

    [Fact]
    public void The_caret_moves_by_keys_and_taps_and_edits_happen_there()
    {
        TypeOneByOne("ca\U0001F431ts");
        // Left and Delete remove the s; Left and Backspace then remove the whole cat before the t.
        // The caret stands between "ca" and "t", where the r goes in.
        foreach (var key in new[] { Key.Left, Key.Delete, Key.Left, Key.Backspace }) stage.PressKey(key);
        stage.Type("r");
        Assert.Equal("cart", field.Value);

        // The field's left edge is at 760, so this tap puts the caret before the first letter.
        // Backspace finds nothing to remove there.
        stage.Tap(new Vector2(762, 580));
        stage.PressKey(Key.Backspace);
        stage.Type("a ");
        Assert.Equal("a cart", field.Value);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_long_text_slides_so_that_the_caret_stays_in_sight(bool multiline)
    {
        field.Multiline = multiline;
        field.Focus();
        stage.Type("the quick brown fox jumps over the lazy dog again and again");
        stage.PressKey(Key.Enter);
        // Enter adds a line end only in a multiline field.
        Assert.Equal(multiline, field.Value.EndsWith('\n'));
        Assert.True(Screen.Contains(field.Owner, stage.PointOf("Caret")));

        // In a single line, Home takes the caret back to the start, so the text has to slide the
        // other way too.
        stage.PressKey(Key.Home);
        Assert.True(Screen.Contains(field.Owner, stage.PointOf("Caret")));
    }
}
