namespace Pivran.Support.Tooltips;

/// <summary>Swallows the drags that start on its object: the list around it stands still, while a tap still works.</summary>
public sealed class ClickOnlyHandler : Component, IDragHandler
{
    public void OnDrag(PointerEvent pointer) { }
}
