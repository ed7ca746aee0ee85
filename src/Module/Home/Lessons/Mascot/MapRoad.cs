namespace Pivran.UI.Lesson;

/// <summary>A road that repeats without end in both directions.</summary>
/// <param name="waypoints">Those of one period, in increasing x.</param>
public sealed class MapRoad(IReadOnlyList<Vector2> waypoints, float period)
{
    public bool IsWalkable => period > 0 && waypoints.Count > 0;

    /// <summary>Where the period begins in which that x lies.</summary>
    public float StartOfPeriod(float x) => period > 0 ? period * MathF.Floor(x / period) : 0;

    /// <summary>The point of the road at that x, between the two waypoints that enclose it.</summary>
    public Vector2 PointAt(float x)
    {
        var around = Around(x, x);
        var next = around.FindIndex(point => point.X > x);
        return new(x, InterpolateY(around[next - 1], around[next], x));
    }

    /// <summary>The waypoints that are passed on the way, in that order, and then the goal itself.</summary>
    public List<Vector2> Path(float fromX, float toX)
    {
        var (left, right) = (Math.Min(fromX, toX), Math.Max(fromX, toX));
        var path = Around(left, right).FindAll(point => point.X > left && point.X < right);
        if (toX < fromX)
            path.Reverse();
        path.Add(PointAt(toX));
        return path;
    }

    static float InterpolateY(Vector2 from, Vector2 to, float x) => float.Lerp(from.Y, to.Y, (x - from.X) / (to.X - from.X));

    /// <summary>The waypoints of all periods that the stretch touches, and of one more on either side.</summary>
    List<Vector2> Around(float left, float right)
    {
        List<Vector2> points = [];
        for (var turn = (int)MathF.Floor(left / period) - 1; turn <= right / period + 1; turn++)
            points.AddRange(waypoints.Select(point => point with { X = point.X + turn * period }));
        return points;
    }
}
