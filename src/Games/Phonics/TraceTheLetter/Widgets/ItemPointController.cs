namespace Pivran.Game.DivozUdiVovedi;

/// <summary>The marker on a waypoint. It vanishes when the drawing hand has reached it.</summary>
public sealed class ItemPointController : Component
{
    /// <summary>How near the middle of the drawing hand must come, in world units.</summary>
    [Scene] float reach;

    public bool IsMatch { get; private set; }

    public Vector2 Position => Owner.Position;

    public void PopItem()
    {
        IsMatch = false;
        Owner.Scale = Vector2.Zero;
        Owner.SetActive(true);
        Owner.ScaleTo(1, 0.3f);
    }

    public void StateItemCorrect()
    {
        IsMatch = true;
        Owner.SetActive(false);
    }

    /// <summary>Whether a hand touches it anywhere on the straight way between the two places.</summary>
    public bool IsTouchedBy(Vector2 from, Vector2 to)
    {
        var way = to - from;
        var share = way == Vector2.Zero ? 0 : Math.Clamp(Vector2.Dot(Position - from, way) / way.LengthSquared(), 0, 1);
        return Vector2.Distance(Position, from + way * share) <= reach;
    }
}
