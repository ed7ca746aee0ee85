/// <summary>Small questions and changes about where things are.</summary>
public static class Placing
{
    /// <summary>Changes the pivot and leaves the rectangle where it is.</summary>
    public static void SetPivot(this SceneObject thing, Vector2 pivot)
    {
        var place = thing.ToWorld(thing.Rect.PointAt(pivot));
        thing.Pivot = pivot;
        thing.Position = place;
    }

    public static bool IsCloserToLeftEdge(this SceneObject thing, Camera? camera = null) =>
        Screen.FromWorld(thing.Position, camera).X < Screen.Size.X / 2;

    /// <summary>Within a third of the screen's shorter side from its middle.</summary>
    public static bool IsClosestToCenter(this SceneObject thing, Camera? camera = null) =>
        Vector2.Distance(Screen.FromWorld(thing.Position, camera), Screen.Size / 2) <= Math.Min(Screen.Size.X, Screen.Size.Y) / 3;

    /// <summary>Shakes from side to side at an even strength, in the parent's units, and ends where it began.</summary>
    public static Tween ShakeSideways(this SceneObject thing, float seconds, float strength)
    {
        var home = thing.LocalPosition;
        return thing.Shake(seconds, new Vector2(strength, 0), randomness: 0, fadeOut: false)
            .OnEnd(() => thing.LocalPosition = home);
    }

    /// <summary>
    /// The word games' shake of a wrong answer: five jolts around its place and back. The first is that far, in the parent's
    /// units, and each further one is shorter by a share of it.
    /// </summary>
    public static Tween Jolt(this SceneObject thing, float seconds, float amplitude, float decay)
    {
        float[] angles = [123, 250, 42, 193, 302];
        var home = thing.LocalPosition;
        var step = seconds / (angles.Length + 1);
        var shake = new Sequence();
        foreach (var (jolt, angle) in angles.Index())
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
            shake.Then(thing.MoveLocalTo(home + amplitude * (1 - decay * jolt) * new Vector2(cos, sin), step));
        }

        return shake.Then(thing.MoveLocalTo(home, step)).For(thing);
    }
}
