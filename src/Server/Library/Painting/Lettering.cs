using SkiaSharp;

namespace Pivran.Server;

/// <summary>Paints a title across the top of a cover, since the shelves show no names.</summary>
static class Lettering
{
    const float SizeOfShorterSide = 0.15f, UsableWidth = 0.86f, LineStep = 0.98f, Rim = 0.24f;

    public static readonly SKTypeface Face =
        SKTypeface.FromStream(typeof(Text).Assembly.GetManifestResourceStream("Andika-Bold"));

    /// <param name="behind">A colour of the painting at that place. The letters are rimmed with a deep shade of it.</param>
    public static void Paint(SKCanvas canvas, string title, Vector2 cover, SKColor behind)
    {
        using var font = new SKFont(Face, SizeOfShorterSide * Math.Min(cover.X, cover.Y));
        var room = UsableWidth * cover.X;
        var lines = font.MeasureText(title) <= room * 1.12f ? [title] : Halves(title, font);
        font.Size *= Math.Min(1, room / lines.Max(line => font.MeasureText(line)));

        behind.ToHsl(out var hue, out _, out _);
        using var rim = new SKPaint
        {
            Color = SKColor.FromHsl(hue, 62, 30), IsAntialias = true, Style = SKPaintStyle.StrokeAndFill,
            StrokeWidth = Rim * font.Size, StrokeJoin = SKStrokeJoin.Round,
        };
        using var face = new SKPaint { IsAntialias = true };
        void Write(SKPaint paint, int line, float drop = 0) => canvas.DrawText(
            lines[line], cover.X / 2, (1.25f + line * LineStep + drop) * font.Size, SKTextAlign.Center, font, paint);

        for (var line = 0; line < lines.Length; line++)
        {
            Write(rim, line, drop: 0.06f);
            Write(rim, line);
        }
        for (var line = 0; line < lines.Length; line++)
        {
            face.Color = line == 0 ? SKColors.White : new(0xFF, 0xE2, 0x7A);
            Write(face, line);
        }
    }

    /// <summary>Breaks at the blank that leaves the two lines most alike.</summary>
    public static string[] Halves(string title, SKFont font) => title.Index()
        .Where(letter => letter.Item == ' ')
        .Select(blank => new[] { title[..blank.Index], title[(blank.Index + 1)..] })
        .MinBy(lines => lines.Max(line => font.MeasureText(line))) ?? [title];
}
