namespace Pivran.Engine;

/// <summary>Pointers and keys for code that asks in every frame. The frame's events have been delivered by then.</summary>
public static class Input
{
    /// <summary>
    /// How far a child's finger may slip in a tap, in screen units: less is no drag, and it may end that far beside the button.
    /// </summary>
    public const float TapSlip = 40;

    /// <summary>
    /// A finger that has held something for that long and drags nothing may only lie there: a second one can take its place.
    /// </summary>
    public const double RestSeconds = 1;

    /// <summary>No finger lies quite still. In <see cref="Touches"/>, one that moves less than this, in screen units, rests.</summary>
    const float Trembling = 8;

    static readonly List<Touch> touches = [];
    static readonly List<Key> keys = [];
    static int primary;

    static Input() => Runtime.OnReset(() =>
    {
        touches.Clear();
        BeginFrame();
        MultiTouch = true;
        PrimaryIsHeld = false;
        primary = 0;
        Position = Vector2.Zero;
    });

    /// <summary>While off, a second finger is ignored, unless the first only rests: a thumb may hold the tablet.</summary>
    public static bool MultiTouch { get; set; } = true;

    /// <summary>By id. A touch is still listed in the frame in which it ends.</summary>
    public static IReadOnlyList<Touch> Touches => touches;

    /// <summary>A finger presses, moves or lifts. One that lies still may only hold the tablet.</summary>
    public static bool IsFingerActive => touches.Exists(static touch => touch.Phase != TouchPhase.Stationary);

    /// <summary>
    /// Where the primary pointer is, or last was, in screen units. That is the mouse or the finger that pressed last: one from
    /// before may only hold the tablet.
    /// </summary>
    public static Vector2 Position { get; private set; }

    public static bool PrimaryWentDown { get; private set; }
    public static bool PrimaryIsHeld { get; private set; }
    public static bool PrimaryCameUp { get; private set; }

    public static bool KeyWentDown(Key key) => keys.Contains(key);

    /// <summary>All objects that take touches under a screen point, topmost first.</summary>
    public static List<SceneObject> ObjectsAt(Vector2 point) => [.. Scenery.At(point).Select(hit => hit.Owner).Distinct()];

    /// <summary>Gives a click to the handlers of that very object, and to none of its parents.</summary>
    public static void SendClick(SceneObject target, PointerEvent pointer) =>
        Handlers.Call(Handlers.On<IClickHandler>(target), pointer, static (handler, click) => handler.OnClick(click));

    internal static void BeginFrame()
    {
        keys.Clear();
        PrimaryWentDown = PrimaryCameUp = false;
        touches.RemoveAll(static touch => touch.Phase >= TouchPhase.Ended);
        for (var i = 0; i < touches.Count; i++)
            touches[i] = touches[i] with { Phase = TouchPhase.Stationary, Movement = default };
    }

    internal static void Note(Key key) => keys.Add(key);

    internal static void NotePlace(int id, Vector2 position)
    {
        if (id == primary || !PrimaryIsHeld) Position = position;
    }

    internal static void Note(int id, TouchPhase phase, Vector2 position)
    {
        if (phase == TouchPhase.Began)
        {
            primary = id;
            Position = position;
        }

        if (id == primary)
        {
            PrimaryWentDown |= phase == TouchPhase.Began;
            PrimaryCameUp |= phase >= TouchPhase.Ended;
            PrimaryIsHeld = phase < TouchPhase.Ended;
        }

        var index = 0;
        while (index < touches.Count && touches[index].Id < id) index++;
        if (index == touches.Count || touches[index].Id != id) touches.Insert(index, new(id, phase, position, default));

        var before = touches[index];
        if (phase == TouchPhase.Moved && Vector2.Distance(position, before.Position) < Trembling) return;
        if (phase == TouchPhase.Moved && before.Phase == TouchPhase.Began) phase = TouchPhase.Began;
        touches[index] = new(id, phase, position, before.Movement + position - before.Position);
    }
}
