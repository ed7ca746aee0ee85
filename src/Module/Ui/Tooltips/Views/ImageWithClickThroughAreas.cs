namespace Pivran.Support.Tooltips;

/// <summary>A tooltip's dimming layer. It catches every touch but those over the elements that the tooltip points at.</summary>
public sealed class ImageWithClickThroughAreas : Image, IClickHandler
{
    readonly List<SceneObject> clickThroughAreas = [];

    public void AddClickThroughArea(SceneObject? area)
    {
        if (!area.IsMissing() && !clickThroughAreas.Contains(area))
            clickThroughAreas.Add(area);
    }

    public void RemoveClickThroughArea(SceneObject area) => clickThroughAreas.Remove(area);

    public bool IsPointInClickThroughArea(Vector2 screenPoint, Camera? camera = null) =>
        clickThroughAreas.Exists(area => !area.IsMissing() && Screen.Contains(area, screenPoint, camera));

    public override bool HitTest(Vector2 screenPoint) =>
        base.HitTest(screenPoint) && !IsPointInClickThroughArea(screenPoint, Canvas?.Camera);

    public void OnClick(PointerEvent pointer)
    {
        if (IsPointInClickThroughArea(pointer.Position, pointer.PressCamera)
            && Input.ObjectsAt(pointer.Position).Find(hit => hit != Owner) is { } below)
            Input.SendClick(below, pointer);
    }
}
