/*
 * Turns tagged source into plain text and one style per remaining character, so both results share
 * their indexes. Parse scans once from left to right: a recognised tag changes one of three stacks
 * and vanishes, while any other character is copied with the values on top of them. The stacks are
 * independent, so tags of different kinds may overlap.
 */
using System.Globalization;
using System.Text;

namespace Pivran.Engine;

/// <summary>Takes the tags out of a text: color, size in percent, and b. Anything else in angle brackets is plain text.</summary>
static class RichText
{
    public static (string Plain, TextStyle[] Styles) Parse(string source, bool tags, bool bold)
    {
        var plain = new StringBuilder(source.Length);
        List<TextStyle> styles = new(source.Length);
        Stack<Color?> colors = new([null]);
        Stack<float> scales = new([1]);
        Stack<bool> weights = new([bold]);

        for (var i = 0; i < source.Length; i++)
        {
            // A refused tag costs only its opening bracket. The scan goes on with the next
            // character, so a lone bracket before a real tag does not hide it.
            if (tags && source[i] == '<' && source.IndexOf('>', i) is > 0 and var end && Apply(source[(i + 1)..end]))
            {
                i = end;
                continue;
            }

            plain.Append(source[i]);
            styles.Add(new TextStyle(colors.Peek(), scales.Peek(), weights.Peek()));
        }

        return (plain.ToString(), [.. styles]);

        bool Apply(string tag) => tag.ToLowerInvariant().Replace("\"", "").Split('=') switch
        {
            ["b"] => Open(weights, true),
            ["color", var name] when Color.TryParse(name, out var color) => Open(colors, color),
            ["size", [.. var digits, '%']] when TryPercent(digits, out var percent) => Open(scales, percent / 100),
            ["/b"] => Close(weights),
            ["/color"] => Close(colors),
            ["/size"] => Close(scales),
            _ => false,
        };
    }

    /// <summary>
    /// Signs, exponents and spaces are refused, and so is zero; such a tag stays in the text.
    /// </summary>
    static bool TryPercent(string digits, out float percent) =>
        float.TryParse(digits, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out percent)
            && percent is > 0 and <= 2000;

    static bool Open<T>(Stack<T> open, T value)
    {
        open.Push(value);
        return true;
    }

    static bool Close<T>(Stack<T> open)
    {
        // The default at the bottom stays, so Peek always finds a value; a stray closing tag still
        // vanishes.
        if (open.Count > 1) open.Pop();
        return true;
    }
}

/// <summary>What the tags say about one character; without a colour it has the text's.</summary>
readonly record struct TextStyle(Color? Color, float Scale, bool Bold);
