using SkiaSharp;

namespace Pivran.Server;

/// <summary>
/// The card at the top of a page, just large enough for the sentences that appear on it. Measured from the page's top left.
/// </summary>
sealed class TextCard
{
    /// <summary>A picture in a sentence is this many font sizes wide and high: as much as fits the gap that it gets.</summary>
    public const float IconScale = 2;

    /// <summary>What the icon player puts in a picture's place when it lays the text out.</summary>
    public const string IconGap = "xxxx";

    const int LargestFont = 60, SmallestFont = 48;
    const float LongestLine = 1160, LeastWidth = 520, Top = 26, LineStep = 1.3f;

    /// <summary>What a stacked sentence's own card is higher than its lines, and the space down to the next card.</summary>
    const float StackedMargin = 14, StackedGap = 6;

    /// <summary>The player measures a little differently, and must not break a line that fits here.</summary>
    const float Slack = 24;

    static readonly Vector2 Padding = new(44, 14);

    readonly int fontSize;
    readonly int[]? stackedLines;

    /// <param name="sentences">With an <see cref="IconGap"/> for each picture.</param>
    /// <param name="isStacked">Whether each sentence stays, with the next one below it.</param>
    public TextCard(IReadOnlyList<string> sentences, int fontSize, bool hasIcons, float pageWidth, bool isStacked = false)
    {
        this.fontSize = fontSize;
        var lineHeight = fontSize * (hasIcons ? IconScale : LineStep);
        var lines = sentences.Select(sentence => Lines(sentence).Length).ToArray();
        stackedLines = isStacked ? lines : null;
        var height = lines.Max() * lineHeight + 2 * Padding.Y;
        var width = Math.Max(LeastWidth, sentences.Max(WidthOf) + 2 * Padding.X);
        Box = SKRect.Create((pageWidth - width) / 2, Top, width, height);
    }

    public SKRect Box { get; }

    /// <summary>One size for a whole story: the largest at which each sentence has one line, down to a limit.</summary>
    public static int FontSizeFor(IEnumerable<string> sentences)
    {
        using var font = new SKFont(Lettering.Face, LargestFont);
        var longest = sentences.Select(sentence => font.MeasureText(sentence)).Append(LongestLine).Max();
        return Math.Max(SmallestFont, (int)(LargestFont * LongestLine / longest));
    }

    public bool Fits(string sentence) => WidthOf(sentence) <= LongestLine + Slack;

    /// <summary>The text box of one sentence. A long one gets a box so narrow that it breaks in its middle.</summary>
    public SKRect BoxOf(string sentence, int index = 0)
    {
        // The icon player lowers a line that has pictures, to make room above it.
        var lift = sentence.Contains(IconGap) ? (IconScale - 1) * fontSize / 4 : 0;
        var width = WidthOf(sentence);
        if (stackedLines is null)
            return SKRect.Create(Box.MidX - width / 2, Box.Top - lift, width, Box.Height);

        var top = Box.Top + stackedLines[..index].Sum(lines => HeightOf(lines) + StackedGap);
        return SKRect.Create(Box.MidX - width / 2, top, width, HeightOf(stackedLines[index]));

        float HeightOf(int lines) => lines * fontSize * LineStep + StackedMargin;
    }

    float WidthOf(string sentence)
    {
        using var font = new SKFont(Lettering.Face, fontSize);
        return Lines(sentence).Max(line => font.MeasureText(line)) + Slack;
    }

    string[] Lines(string sentence)
    {
        using var font = new SKFont(Lettering.Face, fontSize);
        return font.MeasureText(sentence) <= LongestLine ? [sentence] : Lettering.Halves(sentence, font);
    }
}
