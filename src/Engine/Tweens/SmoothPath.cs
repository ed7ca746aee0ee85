namespace Pivran.Engine;

/// <summary>A Catmull-Rom curve through points, walked at an even speed.</summary>
public sealed class SmoothPath
{
    const int Resolution = 10;

    readonly Vector2[] points;
    readonly float[] distances;

    public SmoothPath(IEnumerable<Vector2> through)
    {
        points = [.. through.Where((point, i) => i == 0 || point != through.ElementAt(i - 1))];
        distances = new float[(points.Length - 1) * Resolution + 1];
        for (var i = 1; i < distances.Length; i++) distances[i] = distances[i - 1] + Vector2.Distance(AtStep(i - 1), AtStep(i));
    }

    public float Length => distances[^1];

    /// <summary>The point after a share of the length.</summary>
    public Vector2 At(float share)
    {
        if (share >= 1 || Length == 0) return points[^1];
        var distance = Math.Max(share, 0) * Length;
        var found = Array.BinarySearch(distances, distance);
        if (found >= 0) return AtStep(found);
        var next = ~found;
        return AtStep(next - 1 + (distance - distances[next - 1]) / (distances[next] - distances[next - 1]));
    }

    Vector2 AtStep(float step)
    {
        var leg = (int)(step / Resolution);
        var t = step / Resolution - leg;
        var (a, b, c, d) = (Point(leg - 1), Point(leg), Point(leg + 1), Point(leg + 2));
        return b + 0.5f * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
    }

    Vector2 Point(int index) => points[Math.Clamp(index, 0, points.Length - 1)];
}
