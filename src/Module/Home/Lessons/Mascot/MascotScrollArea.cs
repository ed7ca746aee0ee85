namespace Pivran.UI.Lesson;

/// <summary>Zur stands in front of the road. A finger or a wheel that meets him moves the map all the same.</summary>
public sealed class MascotScrollArea : ScrollArea
{
    [Scene] RecycledList road;
    [Scene] CharacterZurController mascot;

    public override void OnDragBegin(PointerEvent pointer)
    {
        if (!mascot.IsFlying)
            road.Area.OnDragBegin(pointer);
    }

    public override void OnDrag(PointerEvent pointer) => road.Area.OnDrag(pointer);

    public override void OnDragEnd(PointerEvent pointer) => road.Area.OnDragEnd(pointer);

    public override void OnWheel(Vector2 notches)
    {
        if (!mascot.IsFlying)
            road.Area.OnWheel(notches);
    }
}
