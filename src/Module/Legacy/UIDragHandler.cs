/// <summary>
/// Lets an element follow the pointer, see-through for the eye and for touches. It stays where it is dropped.
/// Its parent should be the canvas, since it is placed in the canvas's coordinates.
/// </summary>
[Requires(typeof(CanvasGroup))]
public sealed class UIDragHandler : Component, IPressHandler, IDragHandler
{
    const float DraggedAlpha = 0.6f;

    CanvasGroup canvasGroup;
    Canvas? canvas;

    /// <summary>Keeps the press from the objects above.</summary>
    public void OnPress(PointerEvent pointer) { }

    public void OnDragBegin(PointerEvent pointer)
    {
        canvasGroup.Alpha = DraggedAlpha;
        canvasGroup.BlocksTouches = false;
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (!canvas.IsMissing() && pointer.TryLocalPoint(canvas.Owner, out var point))
        {
            Owner.LocalPosition = point;
            Owner.Depth = 0;
        }
    }

    public void OnDragEnd(PointerEvent pointer)
    {
        canvasGroup.Alpha = 1;
        canvasGroup.BlocksTouches = true;
    }

    protected override void OnWake()
    {
        canvasGroup = Owner.Require<CanvasGroup>();
        canvas = Owner.GetInParents<Canvas>();
    }
}
