using Pivran.Support;

namespace Pivran.Testing;

// What a child does, along the same path as a real finger. Points are screen units; a name may be a path: "Row/Card".
public sealed partial class Stage
{
    /// <summary>Shares of a rectangle, its middle first: a child aims at whatever part of a thing can be seen.</summary>
    static readonly Vector2[] Aims =
    [
        .. Enumerable.Range(0, 49).Select(i => new Vector2(i % 7 + 0.5f, i / 7 + 0.5f) / 7)
            .OrderBy(aim => Vector2.Distance(aim, new(0.5f))),
    ];

    readonly Dictionary<int, Vector2> fingers = [];

    /// <summary>The first shown object of that name.</summary>
    public SceneObject Shown(string name)
    {
        var named = Named(name);
        if (named.Count == 0) Fail($"No object is called \"{name}\".");
        if (!named.Exists(found => found.ActiveInHierarchy)) Fail($"{named[0]} is hidden.");
        return named.First(found => found.ActiveInHierarchy);
    }

    /// <summary>The middle of an object on the screen, covered or not.</summary>
    public Vector2 PointOf(SceneObject target) => PointOf(target, new(0.5f));

    public Vector2 PointOf(string name) => PointOf(Shown(name));

    /// <summary>Whether a finger would reach the object now and, if it is a control, find it usable.</summary>
    public bool CanTap(SceneObject target) => Reach(target) is not null && target.Get<Control>() is not { IsUsable: false };

    public bool CanTap(string name) => Named(name).Exists(CanTap);

    /// <summary>Presses and lifts, a frame each. Fails, and says why, where a finger could not reach the object.</summary>
    public void Tap(string name) => Tap(Aim(name));

    /// <summary>Runs frames until a finger can reach it, and then taps it.</summary>
    public void TapWhenThere(string name)
    {
        Until(() => CanTap(name), what: $"\"{name}\" to come within reach");
        Tap(name);
    }

    public void Tap(SceneObject target) => Tap(Aim(target));

    /// <summary>Taps whatever is there, or nothing.</summary>
    public void Tap(Vector2 point)
    {
        Press(point);
        Release();
    }

    /// <summary>Takes hold of one object, carries it to the middle of another and lets go.</summary>
    public void Drag(string name, string onto, double seconds = 0.25) => Drag(Aim(name), PointOf(onto), seconds);

    public void Drag(SceneObject target, SceneObject onto, double seconds = 0.25) => Drag(Aim(target), PointOf(onto), seconds);

    public void Drag(string name, Vector2 to, double seconds = 0.25) => Drag(Aim(name), to, seconds);

    /// <summary>The finger lifts while it still moves, so a list flies on.</summary>
    public void Drag(Vector2 from, Vector2 to, double seconds = 0.25)
    {
        WaitOutDoubleTap();
        Press(from);
        Move(to, seconds);
        Release();
    }

    public void Press(string name, int finger = 0) => Press(Aim(name), finger);

    public void Press(SceneObject target, int finger = 0) => Press(Aim(target), finger);

    public void Press(Vector2 point, int finger = 0)
    {
        InputQueue.Press(finger, fingers[finger] = point);
        Step();
    }

    /// <summary>Moves evenly, in one frame at least. Finger 0 is the mouse, which may also hover.</summary>
    public void Move(Vector2 to, double seconds = 0, int finger = 0)
    {
        var from = fingers.GetValueOrDefault(finger, to);
        var frames = Math.Max((int)Math.Round(seconds / FrameLength), 1);
        for (var frame = 1; frame <= frames; frame++)
        {
            InputQueue.Move(finger, fingers[finger] = Vector2.Lerp(from, to, (float)frame / frames));
            Step();
        }
    }

    public void Release(int finger = 0)
    {
        InputQueue.Release(finger, fingers[finger]);
        Step();
    }

    /// <summary>Turns the wheel; positive notches scroll down.</summary>
    public void Wheel(Vector2 point, float notches)
    {
        InputQueue.Wheel(point, new(0, -notches));
        Step();
    }

    public void Type(string text)
    {
        InputQueue.Type(text);
        Step();
    }

    public void PressKey(Key key)
    {
        InputQueue.Key(key);
        Step();
    }

    static List<SceneObject> Named(string name) =>
        [.. World.Roots.SelectMany(root => root.SelfAndDescendants())
            .Where(found => name.EndsWith(found.Name) && $"/{found}".EndsWith($"/{name}"))];

    static Vector2 PointOf(SceneObject target, Vector2 share) => Screen.FromWorld(target.ToWorld(target.Rect.PointAt(share)));

    /// <summary>A screen point at which a finger would hit the object now, if there is one.</summary>
    public static Vector2? Reach(SceneObject target)
    {
        if (!target.ActiveInHierarchy) return null;

        // A label or a picture is touched through what it lies in; something that answers touches must be hit itself.
        var isPassive = target.GetInChildren<IPointerHandler>() is null;
        foreach (var point in Aims.Select(aim => PointOf(target, aim)).Where(new Rect(Vector2.Zero, Screen.Size).Contains))
            if (Scenery.At(point).FirstOrDefault()?.Owner is { } hit && (hit.IsWithin(target) || (isPassive && target.IsWithin(hit))))
                return point;
        return null;
    }

    Vector2 Aim(string name)
    {
        WaitOutDoubleTap();
        return Named(name).Select(Reach).FirstOrDefault(point => point is not null) ?? Aim(Shown(name));
    }

    Vector2 Aim(SceneObject target)
    {
        WaitOutDoubleTap();
        var point = Reach(target);
        if (point is null) Fail($"A finger cannot reach {target}: {WhyOutOfReach(target)}.");
        return point.GetValueOrDefault();
    }

    /// <summary>A touch that is meant comes after the moment in which the second half of a double tap is caught.</summary>
    void WaitOutDoubleTap()
    {
        while (World.Find<DoubleTapGuard>() is not null) Step();
    }

    string WhyOutOfReach(SceneObject target)
    {
        if (!target.ActiveInHierarchy) return "it is hidden";
        if (target.WorldBounds.Size is { X: 0 } or { Y: 0 }) return "its size or scale is 0";
        if (!target.WorldBounds.Overlaps(Screen.WorldRect)) return $"it lies off the screen, at {PointOf(target)}";

        var hits = Input.ObjectsAt(PointOf(target));
        if (hits.Exists(hit => hit.IsWithin(target))) return $"it is covered by {hits[0]}";
        return target.GetAllInChildren<Graphic>().Exists(graphic => graphic.TakesTouches)
            ? "a mask cuts it off, or its group lets touches through"
            : "none of its graphics takes touches";
    }
}
