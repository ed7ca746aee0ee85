/*
 * Decides whether a point lies in a shape and whether two shapes meet. Both questions combine a
 * ray test for the inside with a distance test against the edges; two shapes may also cross with
 * no corner inside the other, so edges are compared last. Without corners every loop is empty and
 * nothing is hit.
 */
namespace Pivran.Engine;

/// <summary>A polygon in world units, grown by a radius: a circle is a single corner.</summary>
readonly record struct Outline(Vector2[] Corners, float Radius = 0)
{
    public bool Contains(Vector2 point) => Encloses(point) || IsNearEdge(point, Radius);

    public bool Touches(Outline other) => HoldsCornerOf(other) || other.HoldsCornerOf(this) || CrossesEdgeOf(other);

    static float Cross(Vector2 one, Vector2 other) => one.X * other.Y - one.Y * other.X;

    /// <summary>
    /// Opposite signs mean opposite sides of the line. A point on the line gives 0 and does not
    /// count; the corner tests catch such contact.
    /// </summary>
    static bool Separates(Vector2 from, Vector2 to, Vector2 one, Vector2 other) =>
        Cross(to - from, one - from) * Cross(to - from, other - from) < 0;

    (Vector2 From, Vector2 To) Edge(int index) => (Corners[index], Corners[(index + 1) % Corners.Length]);

    bool HoldsCornerOf(Outline other)
    {
        foreach (var corner in other.Corners)
            if (Encloses(corner) || IsNearEdge(corner, Radius + other.Radius)) return true;
        return false;
    }

    /// <summary>A ray to the right leaves the polygon an odd number of times.</summary>
    bool Encloses(Vector2 point)
    {
        var inside = false;
        for (var i = 0; i < Corners.Length; i++)
        {
            var (from, to) = Edge(i);
            // Level edges fail the first comparison, so the division never meets zero. In a square
            // from 0 to 2, point (1, 1) flips only at the right edge: inside.
            if (from.Y > point.Y != to.Y > point.Y && point.X < float.Lerp(from.X, to.X, (point.Y - from.Y) / (to.Y - from.Y)))
                inside = !inside;
        }

        return inside;
    }

    bool IsNearEdge(Vector2 point, float reach)
    {
        for (var i = 0; i < Corners.Length; i++)
        {
            var (from, to) = Edge(i);
            // A circle's only edge has no length and would divide by zero. Clamping keeps to the
            // segment: for (0, 0) to (4, 0), point (6, 0) gives 1.5, hence 1 and distance 2.
            var share = from == to ? 0 : Math.Clamp(Vector2.Dot(point - from, to - from) / (to - from).LengthSquared(), 0, 1);
            if (Vector2.Distance(point, Vector2.Lerp(from, to, share)) <= reach) return true;
        }

        return false;
    }

    bool CrossesEdgeOf(Outline other)
    {
        for (var i = 0; i < Corners.Length; i++)
            for (var j = 0; j < other.Corners.Length; j++)
            {
                var ((a, b), (c, d)) = (Edge(i), other.Edge(j));
                if (Separates(a, b, c, d) && Separates(c, d, a, b)) return true;
            }

        return false;
    }
}
