namespace Pivran.Game.BreakTheEgg;

/// <summary>The curve on which an egg jumps.</summary>
public static class Bezier
{
    public const float DURATION = 0.5f;

    /// <summary>From where the thing is, past two control points, to the end; all are world positions.</summary>
    public static Tween Move(SceneObject thing, Vector2 first, Vector2 second, Vector2 end)
    {
        var start = thing.Position;
        return Tweens.Number(0, 1, DURATION, t => thing.Position = GetBezierPoint(start, first, second, end, t))
            .Eased(Ease.Linear).For(thing);
    }

    public static Vector2 GetBezierPoint(Vector2 p0, Vector2 p1, Vector2 p2, Vector2 p3, float t)
    {
        var rest = 1 - t;
        return rest * rest * rest * p0 + 3 * rest * rest * t * p1 + 3 * rest * t * t * p2 + t * t * t * p3;
    }
}
