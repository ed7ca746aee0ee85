namespace Pivran.Engine;

/// <summary>All running tweens, stepped in the order in which they began: of two on one value the later wins.</summary>
public static class Tweens
{
    static readonly List<Tween?> running = [];

    static Tweens() => Runtime.OnReset(running.Clear);

    internal static IEnumerable<Tween> Active => running.OfType<Tween>().Where(tween => tween.IsActive);

    /// <summary>A free number.</summary>
    public static ValueTween<float> Number(float from, float to, float seconds, Action<float> write) =>
        new(null, () => from, write, to, seconds);

    /// <summary>Any value of a target, from what it is when the tween begins.</summary>
    public static ValueTween<float> To(object? target, Func<float> read, Action<float> write, float to, float seconds) =>
        new(target, read, write, to, seconds);

    /// <inheritdoc cref="To(object?, Func{float}, Action{float}, float, float)"/>
    public static ValueTween<Vector2> To(object? target, Func<Vector2> read, Action<Vector2> write, Vector2 to, float seconds) =>
        new(target, read, write, to, seconds);

    /// <inheritdoc cref="To(object?, Func{float}, Action{float}, float, float)"/>
    public static ValueTween<Color> To(object? target, Func<Color> read, Action<Color> write, Color to, float seconds) =>
        new(target, read, write, to, seconds);

    /// <summary>A delayed call that can be killed like any tween.</summary>
    public static Tween After(float seconds, Action? call) => new Sequence().Wait(seconds).OnComplete(call);

    public static bool IsTweening(object targetOrId) =>
        running.Exists(tween => tween is { IsActive: true } && Matches(tween, targetOrId));

    /// <summary>
    /// Kills the tweens with that target or id. For an object that is its placement: the fade of its image goes on.
    /// </summary>
    public static void Kill(object targetOrId, bool complete = false) => KillWhere(tween => Matches(tween, targetOrId), complete);

    /// <summary>Kills every tween that changes the object, anything on it or anything below it.</summary>
    public static void KillUnder(SceneObject root) => KillWhere(tween => tween.ChangesAnythingUnder(root), complete: false);

    /// <inheritdoc cref="Kill"/>
    public static void KillTweens(this EngineObject target, bool complete = false) => Kill(target, complete);

    internal static void Add(Tween tween) => running.Add(tween);

    // Leaves a hole, since a step may be going through the list.
    internal static void Remove(Tween tween)
    {
        if (running.LastIndexOf(tween) is >= 0 and var index) running[index] = null;
    }

    internal static void Step()
    {
        for (var i = 0; i < running.Count; i++)
        {
            var tween = running[i];
            try
            {
                tween?.Step();
            }
            catch (Exception failure)
            {
                Log.Exception(failure);
                tween!.Kill();
            }
        }

        running.RemoveAll(static tween => tween is not { IsActive: true });
    }

    static bool Matches(Tween tween, object targetOrId) => targetOrId.Equals(tween.Target) || targetOrId.Equals(tween.Id);

    static void KillWhere(Func<Tween, bool> chosen, bool complete)
    {
        foreach (var tween in running.OfType<Tween>().Where(chosen).ToArray())
        {
            if (complete) tween.Complete();
            else tween.Kill();
        }
    }
}
