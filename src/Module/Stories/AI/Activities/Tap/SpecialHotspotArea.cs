namespace Pivran.Manager.Story.AIStory;

/// <summary>The thing that the child is to tap.</summary>
public sealed class SpecialHotspotArea : Component, IClickHandler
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

    public void OnClick(PointerEvent pointer)
    {
        if (interactiveImage.TakesTouches) onClickedCallback?.Invoke(pointer.WorldPosition);
    }
}
