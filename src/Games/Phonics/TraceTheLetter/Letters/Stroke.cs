using System.Globalization;

namespace Pivran.Game.DivozUdiVovedi;

/// <summary>One line of a figure, drawn without lifting the pen. In canvas units, y up, from the line it stands on.</summary>
/// <param name="Outline">Points so close that straight lines between them look smooth.</param>
/// <param name="Waypoints">The points that the child must pass, in their order.</param>
public sealed record Stroke(List<Vector2> Outline, List<Vector2> Waypoints)
{
    /// <summary>A little under the distance at which a hand counts as off the path, so that no corner can cause that.</summary>
    const float LongestStep = 92;

    const float Unit = 10, Baseline = 64, DegreesAStep = 5;

    /// <summary>Reads the notation of letter-strokes.txt.</summary>
    public static Stroke Parse(string text)
    {
        var stroke = new Stroke([], []);
        foreach (var part in text.Split('|'))
        {
            var points = part.Split(' ', StringSplitOptions.RemoveEmptyEntries).SelectMany(PointsOf).ToList();
            if (stroke.Outline.Count == 0) stroke.Waypoints.Add(points[0]);
            stroke.Waypoints.AddRange(SpreadAlong([.. stroke.Outline.TakeLast(1), .. points]));
            stroke.Outline.AddRange(points);
        }

        return stroke;
    }

    static IEnumerable<Vector2> PointsOf(string token)
    {
        var numbers = Array.ConvertAll(token.Split(','), number => float.Parse(number, CultureInfo.InvariantCulture));
        var centre = new Vector2(numbers[0], Baseline - numbers[1]) * Unit;
        if (numbers is not [_, _, var wide, var high, var from, var to]) return [centre];

        var steps = (int)MathF.Ceiling(Math.Abs(to - from) / DegreesAStep);
        return Enumerable.Range(0, steps + 1)
            .Select(step => float.DegreesToRadians(float.Lerp(from, to, (float)step / steps)))
            .Select(angle => centre + new Vector2(wide * MathF.Cos(angle), high * MathF.Sin(angle)) * Unit);
    }

    /// <summary>Points at even distances, without the path's beginning and with its end.</summary>
    static IEnumerable<Vector2> SpreadAlong(List<Vector2> path)
    {
        var lengths = path.Zip(path.Skip(1), Vector2.Distance).ToList();
        var count = (int)MathF.Ceiling(lengths.Sum() / LongestStep);
        for (var step = 1; step <= count; step++)
        {
            var left = lengths.Sum() * step / count;
            var piece = 0;
            while (piece < lengths.Count - 1 && left > lengths[piece]) left -= lengths[piece++];
            yield return Vector2.Lerp(path[piece], path[piece + 1], left / lengths[piece]);
        }
    }
}
