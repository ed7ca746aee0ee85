using System.Globalization;
using System.Text.RegularExpressions;

namespace Pivran.Manager.Story.Shared;

/// <summary>Reads the points, colours and rectangles of page files. The decimal sign is the point in every country.</summary>
public static partial class DataParsingUtils
{
    /// <summary>"{850, 384}"; none unless there are exactly two numbers.</summary>
    public static Vector2? StringToVector2(string? text) => Numbers(text) is [{ } x, { } y] ? new Vector2(x, y) : null;

    /// <summary>"{255,128,0}"; black unless it begins with three numbers.</summary>
    public static Color StringToColor(string? text) =>
        Numbers(text) is [{ } red, { } green, { } blue, ..] ? new Color(red / 255, green / 255, blue / 255) : Color.Black;

    /// <summary>"{{100, 50}, {400, 120}}": left, bottom, width and height. Empty unless there are exactly four numbers.</summary>
    public static Rect StringToRect(string? text)
    {
        if (string.IsNullOrEmpty(text)) return default;
        try
        {
            var numbers = Number().Matches(text);
            if (numbers.Count == 4) return new Rect(Read(numbers[0]), Read(numbers[1]), Read(numbers[2]), Read(numbers[3]));
            Log.Warning($"Malformed bounding box string found: '{text}'. Expected 4 numbers.");
        }
        catch (FormatException failure)
        {
            Log.Error($"Could not parse bounding box string: '{text}'. Error: {failure.Message}");
        }

        return default;

        static float Read(Match number) => float.Parse(number.ValueSpan, CultureInfo.InvariantCulture);
    }

    static float?[] Numbers(string? text) =>
    [
        .. (text ?? "").Replace("{", "").Replace("}", "").Split(',').Select(part =>
            float.TryParse(part, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number) ? number : (float?)null),
    ];

    [GeneratedRegex(@"-?\d+(\.\d+)?")]
    private static partial Regex Number();
}
