namespace Pivran.Engine;

/// <summary>A text turned into glyphs, in units of the font size: shaped once, then wrapped at any size and width.</summary>
sealed class ShapedText
{
    /// <summary>Closer than Andika's own lines, which leave room for stacks of marks that no language here has.</summary>
    public const float Ascent = 0.97f, Descent = 0.33f;

    /// <summary>A rectangle that was given the preferred width must not wrap for a rounding error.</summary>
    const float Slack = 1e-3f;

    readonly float[] steps;
    readonly bool[] lineStarts;

    public ShapedText(string source, bool tags, bool bold)
    {
        (Plain, Styles) = RichText.Parse(source, tags, bold);
        lineStarts = Breaks.LineStarts(Plain);

        // Colour does not end a run, so that lighting a letter up never moves its neighbours.
        var shapeable = Plain.Replace('\t', ' ');
        for (int start = 0, end; start < Plain.Length; start = end)
        {
            end = start + 1;
            while (end < Plain.Length && ContinuesRun(start, end)) end++;
            FaceAt(start).Shape(shapeable, start, end - start, Glyphs);
        }

        Glyphs.RemoveAll(glyph => Plain[glyph.Character] is '\n' or '\r');
        steps = new float[Plain.Length];
        foreach (var glyph in Glyphs) steps[glyph.Character] += glyph.Advance * Styles[glyph.Character].Scale;
    }

    public string Plain { get; }
    public TextStyle[] Styles { get; }
    public List<Glyph> Glyphs { get; } = [];

    public float StepOf(int character) => steps[character];

    /// <summary>Fills lines of a width, given in units of the font size.</summary>
    public List<Row> Wrap(float width)
    {
        List<Row> rows = [];
        for (var start = 0; start < Plain.Length; start = rows[^1].End) rows.Add(RowFrom(start, width + Slack));
        return rows;
    }

    /// <summary>What the rows take together, in units of the font size.</summary>
    public static Vector2 Measure(List<Row> rows, float lineSpacing) => rows.Count == 0
        ? Vector2.Zero
        : new(rows.Max(row => row.Width),
            rows.Sum(row => row.Height) + rows.SkipLast(1).Sum(row => row.Height) * (lineSpacing - 1));

    bool ContinuesRun(int start, int index) =>
        Breaks.IsMark(Plain[index]) || (FaceAt(index) == FaceAt(start) && Styles[index].Scale == Styles[start].Scale);

    Typeface FaceAt(int index) => Typeface.For(char.IsControl(Plain[index]) ? ' ' : Plain[index], Styles[index].Bold);

    Row RowFrom(int start, float width)
    {
        var pen = 0f;
        var lastBreak = start;
        var lastSplit = start;
        for (var i = start; i < Plain.Length; i++)
        {
            if (Plain[i] == '\n') return RowOf(start, i + 1);
            if (i > start && lineStarts[i]) lastBreak = i;
            if (i > start && Breaks.CanSplit(Plain, i)) lastSplit = i;
            pen += steps[i];
            if (pen <= width || Breaks.IsBlank(Plain[i])) continue;
            if (lastBreak > start) return RowOf(start, lastBreak);
            if (lastSplit > start) return RowOf(start, lastSplit) with { CutsWord = true };
        }

        return RowOf(start, Plain.Length);
    }

    Row RowOf(int start, int end)
    {
        var pen = 0f;
        var width = 0f;
        var scale = 0f;
        for (var i = start; i < end; i++)
        {
            pen += steps[i];
            scale = MathF.Max(scale, Styles[i].Scale);
            if (!Breaks.IsBlank(Plain[i])) width = pen;
        }

        return new Row(start, end, width, scale);
    }

    /// <summary>The characters of a line, up to but without <paramref name="End"/>, and the largest size among them.</summary>
    public readonly record struct Row(int Start, int End, float Width, float Scale, bool CutsWord = false)
    {
        public float Height => (Ascent + Descent) * Scale;
    }
}
