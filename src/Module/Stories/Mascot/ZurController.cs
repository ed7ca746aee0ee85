namespace Pivran.Manager.Story.AIStory;

/// <summary>One view of the mascot. A <see cref="ZurActivityAnimator"/> plays it.</summary>
public sealed class ZurController : Component, IClickHandler
{
    public event Action? OnClick;

    /// <summary>Left out, it is the one on the view's own object.</summary>
    [Scene] public SkeletonGraphic SkeletonGraphic { get; private set; }

    public AnimationState AnimationState => SkeletonGraphic.State;

    public void SetVisible(bool visible) => Owner.SetActive(visible);

    public void ApplyTransform(TransformData? transform)
    {
        if (transform is null) return;
        Owner.AnchoredPosition = transform.Position;
        Owner.Size = transform.Size;
        Owner.Rotation = transform.Rotation;
    }

    void IClickHandler.OnClick(PointerEvent pointer) => OnClick?.Invoke();
}
