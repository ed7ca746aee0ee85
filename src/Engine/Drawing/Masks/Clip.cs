namespace Pivran.Engine;

/// <summary>The base of the masks: keeps the drawing of an object's children, and their touches, inside its rectangle.</summary>
public abstract class Clip : Component
{
    /// <summary>The next clip upwards, as of the last <see cref="Scenery"/> pass.</summary>
    internal Clip? Outer { get; set; }

    internal bool AllContain(Vector2 screenPoint) =>
        Screen.Contains(Owner, screenPoint) && (Outer?.AllContain(screenPoint) ?? true);

    /// <summary>Before the children, in the object's space. The canvas is restored by the caller.</summary>
    internal virtual void Begin(Painter painter) =>
        painter.Canvas.ClipRect(Owner.Rect.ToSkia(), antialias: !Owner.LocalToWorld.IsUpright());

    /// <summary>After the children, in the object's space.</summary>
    internal virtual void End(Painter painter) { }
}
