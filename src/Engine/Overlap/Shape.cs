namespace Pivran.Engine;

/// <summary>Told once when a shape of its object, or of one below it, begins to touch another.</summary>
public interface IContactHandler
{
    void OnContact(Shape other);
}

/// <summary>
/// An area for point queries and contacts, in local units from the pivot. It moves, turns and scales with its object.
/// </summary>
public abstract class Shape : Component
{
    [Scene] public Vector2 Offset { get; set; }

    /// <summary>A condemned shape is silent at once: pages destroy and rebuild their touch areas in one frame.</summary>
    internal bool Answers
    {
        get
        {
            for (var above = Owner; above is not null; above = above.Parent)
                if (above.IsCondemned) return false;
            return IsLive && Owner.LocalToWorld.GetDeterminant() != 0;
        }
    }

    public bool Contains(Vector2 worldPoint) => Answers && Trace().Contains(worldPoint);

    public bool Touches(Shape other) => Answers && other.Answers && Trace().Touches(other.Trace());

    /// <summary>Where the shape is now; good until it is traced again.</summary>
    internal abstract Outline Trace();

    protected override void OnEnable() => Overlap.Add(this);

    protected override void OnDisable() => Overlap.Remove(this);
}

public sealed class CircleShape : Shape
{
    readonly Vector2[] centre = new Vector2[1];

    /// <summary>Without one, the circle fits the object's rectangle.</summary>
    [Scene] public float? Radius { get; set; }

    internal override Outline Trace()
    {
        centre[0] = Owner.ToWorld(Offset + (Radius is null ? Owner.Rect.Center : Vector2.Zero));
        var scale = Vector2.Abs(Owner.WorldScale);
        return new(centre, (Radius ?? Math.Min(Owner.Width, Owner.Height) / 2) * Math.Max(scale.X, scale.Y));
    }
}

public sealed class BoxShape : Shape
{
    readonly Vector2[] corners = new Vector2[4];

    /// <summary>Without one, the box is the object's rectangle.</summary>
    [Scene] public Vector2? Size { get; set; }

    internal override Outline Trace()
    {
        var box = Size is { } size ? new Rect(-size / 2, size) : Owner.Rect;
        ReadOnlySpan<Vector2> shares = [Vector2.Zero, Vector2.UnitX, Vector2.One, Vector2.UnitY];
        for (var i = 0; i < corners.Length; i++) corners[i] = Owner.ToWorld(Offset + box.PointAt(shares[i]));
        return new(corners);
    }
}

public sealed class PolygonShape : Shape
{
    Vector2[] corners = [];

    /// <summary>In either direction, and it need not be convex. With fewer than three there is no shape.</summary>
    [Scene] public Vector2[] Points { get; set; } = [];

    internal override Outline Trace()
    {
        if (Points.Length < 3) return new([]);
        if (corners.Length != Points.Length) corners = new Vector2[Points.Length];
        for (var i = 0; i < corners.Length; i++) corners[i] = Owner.ToWorld(Offset + Points[i]);
        return new(corners);
    }
}
