namespace Pivran.Engine;

/// <summary>Which of an object's positions a movement is given in.</summary>
public enum Space { World, Local, Anchored }

/// <summary>Movements that are more than a straight line.</summary>
public static class CurveTweens
{
    const float LookAhead = 0.01f;

    /// <summary>Hops to a place in arcs of that height.</summary>
    public static Tween JumpTo(
        this SceneObject thing, Vector2 to, float height, int jumps, float seconds, Space space = Space.World) =>
        new CurveTween(thing, seconds, () =>
        {
            var from = thing.PositionIn(space);
            return share =>
            {
                var hop = share * Math.Max(jumps, 1) % 1;
                var lift = new Vector2(0, 4 * height * hop * (1 - hop));
                thing.Place(space, share == 1 ? to : Vector2.Lerp(from, to, share) + lift);
            };
        });

    /// <summary>
    /// Follows a smooth path from where the object is through the points. Turned along it, its right side leads.
    /// </summary>
    public static Tween MoveAlong(
        this SceneObject thing, IReadOnlyList<Vector2> points, float seconds,
        Space space = Space.World, bool turnAlong = false) =>
        new CurveTween(thing, seconds, () =>
        {
            var path = new SmoothPath([thing.PositionIn(space), .. points]);
            return share =>
            {
                thing.Place(space, path.At(share));
                var behind = Math.Min(share, 1 - LookAhead);
                var heading = path.At(behind + LookAhead) - path.At(behind);
                if (turnAlong && heading != Vector2.Zero)
                    thing.Rotation = float.RadiansToDegrees(MathF.Atan2(heading.Y, heading.X));
            };
        });

    /// <summary>
    /// Swings to and fro <paramref name="vibrato"/> times, each swing turned by up to <paramref name="randomness"/> degrees,
    /// and ends where it began. The strength is in the parent's units; an axis without strength never moves.
    /// </summary>
    public static Tween Shake(
        this SceneObject thing, float seconds, Vector2 strength, int vibrato = 10, float randomness = 90, bool fadeOut = true)
    {
        var axes = new Vector2(strength.X == 0 ? 0 : 1, strength.Y == 0 ? 0 : 1);
        return SwingPosition(thing, seconds, vibrato, (swing, left) =>
        {
            var turn = Matrix3x2.CreateRotation(float.DegreesToRadians(180 * swing + Chance.Range(-randomness, randomness)));
            return Vector2.Clamp(Vector2.Transform(axes, turn), -Vector2.One, Vector2.One) * strength * (fadeOut ? left : 1);
        });
    }

    /// <summary>Shakes along both axes.</summary>
    public static Tween Shake(
        this SceneObject thing, float seconds, float strength, int vibrato = 10, float randomness = 90, bool fadeOut = true) =>
        thing.Shake(seconds, new Vector2(strength), vibrato, randomness, fadeOut);

    /// <summary>Springs out and back, dying down. The elasticity is how far it swings past its start, from 0 to 1.</summary>
    public static Tween PunchPosition(
        this SceneObject thing, Vector2 punch, float seconds, int vibrato = 10, float elasticity = 1) =>
        SwingPosition(thing, seconds, vibrato, Punch(punch, elasticity));

    /// <inheritdoc cref="PunchPosition"/>
    public static Tween PunchScale(this SceneObject thing, float punch, float seconds, int vibrato = 10, float elasticity = 1) =>
        Swing(thing, () => thing.Scale, value => thing.Scale = value, seconds, vibrato, Punch(new Vector2(punch), elasticity));

    static Func<int, float, Vector2> Punch(Vector2 punch, float elasticity) =>
        (swing, left) => punch * left * (swing % 2 == 0 ? 1 : -elasticity);

    static Tween SwingPosition(SceneObject thing, float seconds, int swings, Func<int, float, Vector2> offset) =>
        Swing(thing, () => thing.AnchoredPosition, value => thing.AnchoredPosition = value, seconds, swings, offset);

    static Tween Swing(
        SceneObject thing, Func<Vector2> read, Action<Vector2> write, float seconds, int swings,
        Func<int, float, Vector2> offset) =>
        new CurveTween(thing, seconds, () =>
        {
            var home = read();
            var count = Math.Max(swings, 1);
            var turns = Enumerable.Range(0, count).Select(swing => home + offset(swing, 1 - (float)swing / count));
            Vector2[] stops = [home, .. turns, home];
            return share =>
            {
                var along = Math.Clamp(share, 0, 1) * (stops.Length - 1);
                var stop = (int)along;
                write(stop > count ? home : stops[stop] + (stops[stop + 1] - stops[stop]) * Ease.OutQuad.At(along - stop));
            };
        }).Eased(Ease.Linear);

    static Vector2 PositionIn(this SceneObject thing, Space space) =>
        space switch { Space.World => thing.Position, Space.Local => thing.LocalPosition, _ => thing.AnchoredPosition };

    static void Place(this SceneObject thing, Space space, Vector2 position)
    {
        if (space == Space.World) thing.Position = position;
        else if (space == Space.Local) thing.LocalPosition = position;
        else thing.AnchoredPosition = position;
    }
}
