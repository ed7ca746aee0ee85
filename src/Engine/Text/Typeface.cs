using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Pivran.Engine;

/// <summary>One of the fonts that are built into the program, so that a text looks and wraps alike on every machine.</summary>
sealed class Typeface
{
    /// <summary>The size of the glyphs that <see cref="GlyphBlob"/> gives.</summary>
    public const float BlobSize = 64;

    const int ShapingScale = 2048;

    static readonly Lazy<Typeface> Latin = Load("Andika-Regular"), LatinBold = Load("Andika-Bold"),
        Thai = Load("NotoSansThai-Regular"), ThaiBold = Load("NotoSansThai-Bold");

    // A child who learns letters must see f and i, not their ligature.
    static readonly Feature[] Features = [Feature.Parse("-liga"), Feature.Parse("-clig")];

    // Sets a tone mark beside a circumflex, as Vietnamese readers expect, instead of high above it.
    static readonly Language Vietnamese = new("vi");

    readonly Font shaper;
    readonly SKFont font;
    readonly Dictionary<ushort, SKTextBlob> blobs = [];

    Typeface(string name)
    {
        using var file = typeof(Typeface).Assembly.GetManifestResourceStream(name)!;
        var face = SKTypeface.FromData(SKData.Create(file));
        font = new SKFont(face) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true, BaselineSnap = false };
        shaper = new Font(new Face(face.OpenStream().ToHarfBuzzBlob(), 0));
        shaper.SetScale(ShapingScale, ShapingScale);
    }

    /// <summary>Andika, or the Thai face for what Andika lacks.</summary>
    public static Typeface For(char character, bool bold)
    {
        var (first, second) = bold ? (LatinBold, ThaiBold) : (Latin, Thai);
        return first.Value.Has(character) || !second.Value.Has(character) ? first.Value : second.Value;
    }

    /// <summary>Shapes a run in units of the font size. Characters that no face has take no room.</summary>
    public void Shape(string text, int start, int length, List<Glyph> glyphs)
    {
        using var buffer = new HarfBuzzSharp.Buffer { ClusterLevel = ClusterLevel.MonotoneCharacters };
        buffer.AddUtf16(text, start, length);
        buffer.GuessSegmentProperties();
        buffer.Language = Vietnamese;
        buffer.Direction = Direction.LeftToRight;
        shaper.Shape(buffer, Features);

        var infos = buffer.GetGlyphInfoSpan();
        var places = buffer.GetGlyphPositionSpan();
        for (var i = 0; i < infos.Length; i++)
        {
            if (infos[i].Codepoint == 0) continue;
            var offset = new Vector2(places[i].XOffset, places[i].YOffset) / ShapingScale;
            var advance = (float)places[i].XAdvance / ShapingScale;
            glyphs.Add(new Glyph(this, (ushort)infos[i].Codepoint, (int)infos[i].Cluster, advance, offset));
        }
    }

    /// <summary>The shared font, set to a size.</summary>
    public SKFont At(float size)
    {
        font.Size = size;
        return font;
    }

    public SKTextBlob GlyphBlob(ushort id)
    {
        if (blobs.TryGetValue(id, out var known)) return known;
        using var builder = new SKTextBlobBuilder();
        builder.AddPositionedRun([id], At(BlobSize), [SKPoint.Empty]);
        return blobs[id] = builder.Build()!;
    }

    static Lazy<Typeface> Load(string name) => new(() => new Typeface(name));

    bool Has(char character) => shaper.TryGetNominalGlyph(character, out _);
}

/// <summary>A shape of a font and the character it came from. Advance and offset are in units of the font size.</summary>
readonly record struct Glyph(Typeface Face, ushort Id, int Character, float Advance, Vector2 Offset);
