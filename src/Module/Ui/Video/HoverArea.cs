namespace Pivran.Manager.Video;

/// <summary>Knows whether the mouse rests on it. A finger that has lifted does not.</summary>
public sealed class HoverArea : Component, IHoverHandler
{
    public bool IsHovered { get; private set; }

    public void OnPointerEnter(PointerEvent pointer) => IsHovered = true;

    public void OnPointerLeave(PointerEvent pointer) => IsHovered = false;

    protected override void OnDisable() => IsHovered = false;
}
