namespace Pivran.Engine;

/// <summary>
/// Everything but the text itself that decides where its characters go. Without auto size both sizes are the same.
/// </summary>
readonly record struct TextFrame(
    Rect Area, float SideRoom, float SmallestSize, float LargestSize, bool Wrap, float LineSpacing, TextAlign Align);

/// <summary>A shaped text placed in a frame.</summary>
sealed class TextLayout
{
    /// <summary>A character's box, in font sizes around the baseline: from the tail of a p to the top of an l.</summary>
    const float BoxBelow = 0.24f, BoxAbove = 0.8f;

    const float SizeStep = 0.25f;

    /// <summary>The search for the width at which lines are even stops at this precision, in font sizes.</summary>
    const float EvenStep = 0.3f;

    List<TextWord>? words;

    public TextLayout(ShapedText shaped, TextFrame frame)
    {
        Shaped = shaped;
        Frame = frame;
        FontSize = FitSize();
        Characters = new TextCharacter[shaped.Plain.Length];
        var rows = EvenRowsAt(FontSize);
        var top = TopOf(rows);
        foreach (var row in rows)
        {
            Place(row, top);
            top -= row.Height * FontSize * frame.LineSpacing;
        }

        Bounds = Lines.Count == 0 ? new Rect(frame.Area.Center, Vector2.Zero) : Rect.Between(
            Lines.Select(line => line.Box.Min).Aggregate(Vector2.Min), Lines.Select(line => line.Box.Max).Aggregate(Vector2.Max));
        PlaceGlyphs();
    }

    public ShapedText Shaped { get; }
    public TextFrame Frame { get; }
    public float FontSize { get; }
    public Rect Bounds { get; }
    public TextCharacter[] Characters { get; }
    public List<TextLine> Lines { get; } = [];
    public List<PlacedGlyph> Glyphs { get; } = [];
    public List<TextWord> Words => words ??= Breaks.Words(Shaped.Plain);

    /// <summary>Gives every character its own corners and the colour of its tag or of the text.</summary>
    public void ResetCharacters(Color color)
    {
        for (var i = 0; i < Characters.Length; i++)
        {
            Characters[i].SetOffset(Vector2.Zero);
            Characters[i].SetColor(Shaped.Styles[i].Color ?? color);
        }
    }

    List<ShapedText.Row> RowsAt(float size) =>
        Shaped.Wrap(Frame.Wrap && Frame.Area.Width > 0 ? Frame.Area.Width / size - 2 * Frame.SideRoom : float.MaxValue);

    /// <summary>
    /// Centred lines share their words evenly, where the last one would else be left with a single word. That takes no more lines.
    /// </summary>
    List<ShapedText.Row> EvenRowsAt(float size)
    {
        var rows = RowsAt(size);
        if (rows.Count < 2 || (int)Frame.Align % 3 != 1) return rows;
        var (tooNarrow, wide) = (0f, rows.Max(row => row.Width));
        while (wide - tooNarrow > EvenStep)
        {
            var middle = (tooNarrow + wide) / 2;
            var trial = Shaped.Wrap(middle);
            if (trial.Count > rows.Count || trial.Exists(row => row.CutsWord)) tooNarrow = middle;
            else (wide, rows) = (middle, trial);
        }

        return rows;
    }

    float FitSize()
    {
        if (Frame.SmallestSize >= Frame.LargestSize || Fits(Frame.LargestSize)) return Frame.LargestSize;
        var (fitting, tooLarge) = (Frame.SmallestSize, Frame.LargestSize);
        while (tooLarge - fitting > SizeStep)
        {
            var middle = (fitting + tooLarge) / 2;
            if (Fits(middle)) fitting = middle;
            else tooLarge = middle;
        }

        return fitting;
    }

    bool Fits(float size)
    {
        var rows = RowsAt(size);
        var needed = ShapedText.Measure(rows, Frame.LineSpacing) + new Vector2(2 * Frame.SideRoom, 0);
        var room = Frame.Area.Size + new Vector2(0.01f) - needed * size;
        return room is { X: >= 0, Y: >= 0 } && !rows.Exists(row => row.CutsWord);
    }

    float TopOf(List<ShapedText.Row> rows)
    {
        var area = Frame.Area;
        var height = ShapedText.Measure(rows, Frame.LineSpacing).Y * FontSize;
        return Frame.Align switch
        {
            <= TextAlign.TopRight => area.Top,
            <= TextAlign.Right => area.Center.Y + height / 2,
            <= TextAlign.BottomRight => area.Bottom + height,
            _ => area.Center.Y + ShapedText.Ascent * FontSize * rows.FirstOrDefault().Scale,
        };
    }

    void Place(ShapedText.Row row, float top)
    {
        var (width, height) = (row.Width * FontSize, row.Height * FontSize);
        var baseline = top - ShapedText.Ascent * row.Scale * FontSize;

        // The alignments come in threes: left, middle, right.
        var room = Frame.SideRoom * FontSize;
        var pen = Frame.Area.Left + room + (Frame.Area.Width - 2 * room - width) * ((int)Frame.Align % 3) / 2;
        Lines.Add(new TextLine(row.Start, row.End - 1, baseline, new Rect(pen, top - height, width, height)));

        for (var i = row.Start; i < row.End; i++)
        {
            var value = Shaped.Plain[i];
            var step = Shaped.StepOf(i) * FontSize;
            var size = Shaped.Styles[i].Scale * FontSize;
            var visible = !Breaks.IsBlank(value) && !char.IsControl(value) && !char.IsLowSurrogate(value);
            var box = visible && step == 0 && i > row.Start
                ? Characters[i - 1].Box
                : new Rect(pen, baseline - BoxBelow * size, step, (BoxBelow + BoxAbove) * size);
            Characters[i] = new() { Value = value, IsVisible = visible, Line = Lines.Count - 1, Baseline = baseline, Box = box };
            pen += step;
        }
    }

    void PlaceGlyphs()
    {
        var line = -1;
        var pen = 0f;
        foreach (var glyph in Shaped.Glyphs)
        {
            var character = Characters[glyph.Character];
            var size = Shaped.Styles[glyph.Character].Scale * FontSize;
            if (character.Line != line)
            {
                line = character.Line;
                pen = Lines[character.Line].Box.Left;
            }

            if (character.IsVisible)
                Glyphs.Add(new PlacedGlyph(glyph, new Vector2(pen, character.Baseline) + glyph.Offset * size, size));
            pen += glyph.Advance * size;
        }
    }
}

readonly record struct PlacedGlyph(Glyph Glyph, Vector2 Origin, float Size);
