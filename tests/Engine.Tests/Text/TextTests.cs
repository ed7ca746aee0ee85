using static Pivran.Engine.Tests.Sketch;

namespace Pivran.Engine.Tests;

public sealed class TextTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData("a <color=#FF000000>fine</color>\n<b>o<size=130%>ff</size></b>", "a fine\noff")]
    [InlineData("1 < 2 <up> <color=nothing></color>", "1 < 2 <up> <color=nothing>")]
    [InlineData("Vie\u0323\u0302t 😀\u200B!", "Vie\u0323\u0302t 😀\u200B!")]
    [InlineData("<color=cyan>น้ำ</color>ผึ้ง", "น้ำผึ้ง")]
    [InlineData("<b></b>", "")]
    public void There_is_one_character_for_each_of_the_string_without_its_tags(string value, string plain)
    {
        var text = NewText(value);

        Assert.Equal(plain, string.Concat(text.Characters.Select(character => character.Value)));
        Assert.All(text.Characters.Where(character => char.IsLetter(character.Value)),
            letter => Assert.True(letter is { IsVisible: true, Box.Width: > 0 }));
        Assert.DoesNotContain(text.Characters, character => character is { IsVisible: true, Value: ' ' or '\n' or '\u200B' });
        stage.Sees(Color.Black, 900, 500);
    }

    [Fact]
    public void Tags_nest_and_a_colour_moves_no_letter()
    {
        var text = NewText("A<color=red>V<color=#0000FF00>A</color>V</color>A");
        var plain = NewText("AVAVA");

        Assert.Equal([Color.White, Red, Blue.WithAlpha(0), Red, Color.White],
            text.Characters.Select(character => character.Colors[0]));
        Assert.Equal(plain.Characters.Select(character => character.Box), text.Characters.Select(character => character.Box));
        Assert.Equal(plain.PreferredWidth * 1.3f, NewText("<size=130%>AVAVA").PreferredWidth, 2);
        text.Tags = false;
        Assert.Equal(text.Value, text.PlainValue);
    }

    [Fact]
    public void Words_keep_their_apostrophes_and_leave_closing_marks_outside()
    {
        var text = NewText("'Hi,' <b>Tom’s</b> 2 cats! It's Vie\u0323\u0302t.");

        Assert.Equal(["Hi", "Tom’s", "2", "cats", "It's", "Vie\u0323\u0302t"], text.Words.Select(word => word.Value));
        Assert.Equal((6, 10), (text.Words[1].First, text.Words[1].Last));

        text.Value = "'Go' the dogs' ‘don’t run’ cats’.";
        Assert.Equal(["Go", "the", "dogs'", "don’t", "run", "cats’"], text.Words.Select(word => word.Value));
    }

    [Theory]
    [InlineData("one two |three|", "one two th")]
    [InlineData("a\n|\n|b|", "wide enough")]
    [InlineData("ice-|cream|", "ice-crea")]
    [InlineData("noon|noon|", "noon")]
    [InlineData("sun\u200B|flower|", "sunflowe")]
    [InlineData("อ่านนิทาน|และเล่น|", "อ่านนิทานแล")]
    [InlineData("น้ำ|ผึ้ง|", "น้ำผ")]
    [InlineData("ตา|ตา|", "ตาต")]
    public void Lines_break_at_sensible_places_also_on_a_hidden_object(string lines, string asWideAs)
    {
        var text = NewText(lines.Replace("|", ""), width: NewText(asWideAs).PreferredWidth + 4);
        text.Owner.SetActive(false);

        Assert.Equal(lines, string.Concat(text.Lines.Select(line => text.PlainValue[line.First..(line.Last + 1)] + "|")));
        Assert.Equal(text.Lines.Count - 1, text.Characters[^1].Line);
    }

    [Theory]
    [InlineData(TextAlign.TopLeft, "one two three |four|")]
    [InlineData(TextAlign.Top, "one two |three four|")]
    public void Only_centred_lines_share_their_words_evenly(TextAlign align, string lines)
    {
        var text = NewText("one two three four", width: NewText("one two three f").PreferredWidth);

        text.Align = align;

        Assert.Equal(lines, string.Concat(text.Lines.Select(line => text.PlainValue[line.First..(line.Last + 1)] + "|")));
    }

    [Fact]
    public void A_rectangle_of_the_preferred_size_holds_the_text_on_one_line_inside_its_margins()
    {
        var text = NewText("The cat sat on the mat");
        (text.Margins, text.Align) = (new(10, 20, 30, 40), TextAlign.BottomRight);

        text.Owner.Size = text.PreferredSize();

        Assert.Single(text.Lines);
        Assert.True(Vector2.Distance(text.Owner.Rect.Min + new Vector2(10, 40), text.TextBounds.Min) < 0.01f);
        text.Owner.Width -= 5;
        Assert.Equal(2 * text.Lines[0].Box.Height + 60, text.PreferredHeight, 2);
    }

    [Fact]
    public void Auto_size_takes_the_largest_size_that_cuts_no_word()
    {
        var text = NewText("a hippopotamus", width: 300);

        text.AutoSize = true;

        Assert.Equal(2, text.Lines.Count);
        Assert.InRange(text.TextBounds.Width, 296, 300.1f);
        Assert.InRange(text.FittedSize, text.MinFontSize, 60);
        text.SideRoom = 0.5f;
        Assert.InRange(text.TextBounds.Width + text.FittedSize, 296, 300.1f);
        text.Value = "a";
        Assert.Equal(text.FontSize, text.FittedSize);
    }

    [Fact]
    public void Pushed_corners_and_colours_are_drawn_until_the_text_is_set_again()
    {
        var text = NewText("I I");
        (text.FontSize, text.Bold) = (300, true);
        var stem = text.Characters[2].Box.Center;
        stage.Sees(Color.White, stem.X, stem.Y);

        text.Characters[2].SetOffset(new(0, 350));
        text.SetRangeColor(2, 9, Red);
        text.Alpha = 0.5f;
        stage.Sees(new Color(0.5f, 0, 0), stem.X, stem.Y + 350);
        stage.Sees(Color.Black, stem.X, stem.Y);

        (text.Value, text.Alpha) = ("I I", 1);
        stage.Sees(Color.White, stem.X, stem.Y);
        text.Value = "I <color=#FFFFFF00>I</color>";
        text.OutlineWidth = 10;
        stage.Sees(Color.Black, stem.X, stem.Y);
    }

    [Fact]
    public void A_listener_can_colour_the_characters_after_every_layout()
    {
        var text = NewText("one");
        var changes = 0;
        text.Changed += () => changes++;
        text.LaidOut += () =>
        {
            text.ForceLayout();
            text.SetRangeColor(0, 0, Red);
        };

        text.Value = "two";
        text.Value = "two";

        Assert.Equal(Red, text.Characters[0].Colors[0]);
        Assert.Equal(1, changes);
    }

    [Fact]
    public void The_nearest_character_is_a_visible_one()
    {
        var text = NewText("a    b\nc");
        var nearB = Screen.FromWorld(text.Owner.ToWorld(text.Characters[4].Box.Center));

        Assert.Equal(5, text.NearestCharacter(nearB));
        Assert.Equal(7, text.NearestCharacter(new Vector2(960, 0)));
        Assert.Equal(-1, NewText(" ").NearestCharacter(nearB));
    }

    [Theory]
    [InlineData("ẰẲỄỘỢỮỸđượẫ", false)]
    [InlineData("ẰẲỄỘỢỮỸđượẫ", true)]
    [InlineData("กขฃญฐฮฯ๑", false)]
    [InlineData("กขฃญฐฮฯ๑", true)]
    public void Every_Vietnamese_and_Thai_letter_has_a_glyph(string letters, bool bold) =>
        Assert.Equal(letters.Length,
            new ShapedText(letters, tags: false, bold).Glyphs.DistinctBy(glyph => glyph.Character).Count());

    static Text NewText(string value, float width = 1600) =>
        NewCanvas().Put(new Text { Value = value, FontSize = 100, Color = Color.White }, width, 400);

    [Fact]
    public void A_fitted_text_that_changed_while_switched_off_is_measured_again()
    {
        var text = NewText("a");
        text.Owner.Add(new SizeFitter { Width = FitTo.Preferred });
        (text.Enabled, text.Value) = (false, "a longer one");
        stage.Step();

        text.Enabled = true;
        stage.Step();

        Assert.Equal(text.PreferredWidth, text.Owner.Width, tolerance: 1f);
    }
}
