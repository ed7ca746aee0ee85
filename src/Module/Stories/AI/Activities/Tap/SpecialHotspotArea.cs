namespace Pivran.Manager.Story.AIStory;

/// <summary>The thing that the child is to tap. Who takes hold of it to carry it somewhere has found it too.</summary>
public sealed class SpecialHotspotArea : Component, IClickHandler, IDragHandler
{
    [Scene] Image interactiveImage;

    Action<Vector2>? onClickedCallback;

    /// <param name="onClicked">With the tap's world point.</param>
    public void Initialize(Sprite? sprite, Action<Vector2> onClicked)
    {
        interactiveImage.Sprite = sprite;
        onClickedCallback = onClicked;
        SetColliderActive(false);
    }

    /// <summary>Whether its rectangle takes taps.</summary>
    public void SetColliderActive(bool isActive) => interactiveImage.TakesTouches = isActive;

    void IClickHandler.OnClick(PointerEvent pointer) => onClickedCallback?.Invoke(pointer.WorldPosition);

    void IDragHandler.OnDragBegin(PointerEvent pointer) => onClickedCallback?.Invoke(pointer.WorldPosition);

    void IDragHandler.OnDrag(PointerEvent pointer) { }
}

/// <summary>Lies beneath the thing, so that no page turns when a child takes hold of it while Zur still asks.</summary>
public sealed class SpecialHotspotGrip : Component, IDragHandler
{
    void IDragHandler.OnDrag(PointerEvent pointer) { }
}
