namespace Pivran.Engine;

/// <summary>The base of everything that is drawn, on a canvas or loose in the scene.</summary>
public abstract class Graphic : Component
{
    [Scene] bool? takesTouches;

    [Scene] public Color Color { get; set; } = Color.White;

    public float Alpha { get => Color.A; set => Color = Color.WithAlpha(value); }

    /// <summary>
    /// Until it is set, only on an object that answers the pointer itself:
    /// a label or a picture inside a switched-off control must not keep it alive.
    /// </summary>
    public bool TakesTouches { get => takesTouches ?? Owner?.Get<IPointerHandler>() is not null; set => takesTouches = value; }

    /// <summary>The place among canvases and other loose drawings. On a canvas the sibling order counts instead.</summary>
    [Scene] public int SortingOrder { get; set => Scenery.Reorder(ref field, value); }

    /// <summary>The nearest canvas on or above the object.</summary>
    public Canvas? Canvas => Owner.GetInParents<Canvas>();

    /// <summary>
    /// A box in local units that the drawing stays inside, so that it can be skipped off screen; none if unknown.
    /// </summary>
    protected internal virtual Rect? Bounds => null;

    /// <summary>Fills the object's rectangle so that nothing beneath shows, as long as its colour is opaque.</summary>
    internal virtual bool IsSolid => false;

    /// <summary>Whether a touch at this screen point lands on the graphic; by default on its rectangle.</summary>
    public virtual bool HitTest(Vector2 screenPoint) => Screen.Contains(Owner, screenPoint);

    /// <summary>Draws in the object's local units, y up. Must allocate nothing while nothing changes.</summary>
    protected abstract void Draw(Painter painter);

    internal void Paint(Painter painter) => Draw(painter);
}
