/*
 * Holds a colour as four floats and converts it from and to text and bytes. Parse and TryParse
 * share one path: a name becomes its hex text, every accepted form is widened to eight digits, and
 * FromBytes turns the four bytes into shares of 255. ToString goes back through ToByte, the only
 * step that clamps; arithmetic may leave the range from 0 to 1.
 */
using System.Globalization;

namespace Pivran.Engine;

/// <summary>A colour in floats from 0 to 1, not premultiplied.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1), Black = new(0, 0, 0), Clear = new(0, 0, 0, 0);

    static readonly Dictionary<string, string> Names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = "#FFFFFF", ["black"] = "#000000", ["clear"] = "#00000000", ["grey"] = "#808080", ["gray"] = "#808080",
        ["red"] = "#FF0000", ["green"] = "#00FF00", ["blue"] = "#0000FF", ["yellow"] = "#FFEB04", ["orange"] = "#FF8000",
        ["purple"] = "#A020F0", ["cyan"] = "#00FFFF",
    };

    public static Color FromBytes(byte r, byte g, byte b, byte a = 255) => new(r / 255f, g / 255f, b / 255f, a / 255f);

    public static Color Parse(string text) => TryParse(text, out var color)
        ? color
        : throw new FormatException($"\"{text}\" is no colour: write a name, #RRGGBB or #RRGGBBAA.");

    /// <summary>Reads a name, #RGB, #RRGGBB or #RRGGBBAA.</summary>
    public static bool TryParse(string text, out Color color)
    {
        // Text that is no known name stands for itself. "#F80" becomes "FF8800FF", and any other
        // shape becomes empty, which the number parser below rejects.
        var digits = Names.GetValueOrDefault(text, text) switch
        {
            ['#', var r, var g, var b] => $"{r}{r}{g}{g}{b}{b}FF",
            ['#', .. { Length: 6 } opaque] => opaque + "FF",
            ['#', .. { Length: 8 } whole] => whole,
            _ => "",
        };
        var known = uint.TryParse(digits, NumberStyles.AllowHexSpecifier, null, out var bits);
        // Red sits in the highest byte, and each cast keeps the low eight bits. After a failed
        // parse bits is 0, so the result equals Clear.
        color = FromBytes((byte)(bits >> 24), (byte)(bits >> 16), (byte)(bits >> 8), (byte)bits);
        return known;
    }

    /// <summary>
    /// The share is not clamped, so values outside 0 to 1 extrapolate.
    /// </summary>
    public static Color Lerp(Color from, Color to, float share) => new(
        float.Lerp(from.R, to.R, share), float.Lerp(from.G, to.G, share),
        float.Lerp(from.B, to.B, share), float.Lerp(from.A, to.A, share));

    public static Color operator *(Color one, Color other) =>
        new(one.R * other.R, one.G * other.G, one.B * other.B, one.A * other.A);

    public Color WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>#RRGGBBAA.</summary>
    public override string ToString() => $"#{ToByte(R):X2}{ToByte(G):X2}{ToByte(B):X2}{ToByte(A):X2}";

    /// <summary>
    /// Rounding, not truncating, brings a colour made by FromBytes back to the same bytes.
    /// </summary>
    static byte ToByte(float share) => (byte)MathF.Round(Math.Clamp(share, 0, 1) * 255);
}
