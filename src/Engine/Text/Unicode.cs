using System.Text;
using HarfBuzzSharp;

namespace Pivran.Engine;

/// <summary>
/// Canonical composition of letters and their marks, from the tables of the text shaper.
/// <see cref="string.Normalize()"/> cannot be used: in a process with invariant globalization it changes nothing.
/// </summary>
public static class Unicode
{
    static UnicodeFunctions Tables => UnicodeFunctions.Default;

    /// <summary>Letters with their marks as single characters, where there are such (form C).</summary>
    public static string Compose(string text)
    {
        if (Ascii.IsValid(text)) return text;
        List<int> composed = [];
        var letter = -1;
        foreach (var point in Decomposed(text))
        {
            var isWithinReach = letter >= 0 && (letter == composed.Count - 1 || ClassOf(composed[^1]) < ClassOf(point));
            if (isWithinReach && Tables.TryCompose(composed[letter], point, out var both))
            {
                composed[letter] = both;
                continue;
            }

            if (ClassOf(point) == 0) letter = composed.Count;
            composed.Add(point);
        }

        return Join(composed);
    }

    static List<int> Decomposed(string text)
    {
        List<int> points = [];
        foreach (var rune in text.EnumerateRunes()) Append(rune.Value);
        return points;

        void Append(int point)
        {
            if (Tables.TryDecompose(point, out int first, out int second))
            {
                Append(first);
                if (second != 0) Append(second);
                return;
            }

            var place = points.Count;
            while (place > 0 && ClassOf(point) != 0 && ClassOf(points[place - 1]) > ClassOf(point)) place--;
            points.Insert(place, point);
        }
    }

    static int ClassOf(int point) => (int)Tables.GetCombiningClass(point);

    static string Join(List<int> points) => string.Concat(points.Select(char.ConvertFromUtf32));
}
