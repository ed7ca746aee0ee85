namespace Pivran.Manager.Story.AIStory;

/// <summary>
/// Holds the thing until it is found, so that no page turns when a child takes hold of it to carry it somewhere. Who does that
/// has found it too, once Zur has asked.
/// </summary>
public sealed class SpecialHotspotGrip : Component, IDragHandler
{
    [Scene] SpecialHotspotArea thing;

    void IDragHandler.OnDragBegin(PointerEvent pointer) => thing.OnClick(pointer);

    void IDragHandler.OnDrag(PointerEvent pointer) { }
}
