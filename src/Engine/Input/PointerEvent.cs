namespace Pivran.Engine;

/// <summary>What a handler is told. Places are screen units. The object is reused: copy what must outlast the call.</summary>
public sealed class PointerEvent
{
    /// <summary>From 0; the mouse is 0 too.</summary>
    public int PointerId { get; init; }

    public Vector2 Position { get; set; }

    /// <summary>Since the last drag event; for the first one, since the press.</summary>
    public Vector2 Movement { get; set; }

    public Vector2 PressPosition { get; set; }

    /// <summary>The camera of the canvas that was pressed, or none for the full-screen view.</summary>
    public Camera? PressCamera { get; set; }

    /// <summary>The topmost object that takes touches under the pointer now.</summary>
    public SceneObject? Under { get; set; }

    public bool IsDrag { get; set; }

    /// <summary>
    /// The system has ended the press: the window lost the focus, or a palm lay on the screen. Such a release is no choice.
    /// </summary>
    public bool IsCancelled { get; set; }

    /// <summary>A mark that one handler of an event leaves for the next.</summary>
    public bool Used { get; set; }

    public Vector2 WorldPosition => Screen.ToWorld(Position, PressCamera);

    /// <summary>The pointer in an object's own space. Fails where the object is squeezed to nothing.</summary>
    public bool TryLocalPoint(SceneObject space, out Vector2 point) => space.TryToLocal(WorldPosition, out point);

    /// <summary>The movement in an object's own units: add it to the place of a child to keep that under the finger.</summary>
    public Vector2 MovementIn(SceneObject space) =>
        space.ToLocal(WorldPosition) - space.ToLocal(Screen.ToWorld(Position - Movement, PressCamera));
}
