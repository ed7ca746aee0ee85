namespace Pivran.XQ5.BERV01FeedTheShark;

/// <summary>Where a fish's nose starts and ends: just outside one edge, and a fish's length beyond the other.</summary>
public sealed class BERV01FTSFishSwimmingLane : Component
{
    const float StartGap = 30;

    [Scene] public SceneObject PointLeft { get; set; }
    [Scene] public SceneObject PointRight { get; set; }

    public int Index { get; set; }

    public void SetPositionLeftX(float x) =>
        (PointLeft.AnchoredPosition, PointRight.AnchoredPosition) = (new(-x, 0), new(StartGap, 0));

    public void SetPositionRightX(float x) =>
        (PointLeft.AnchoredPosition, PointRight.AnchoredPosition) = (new(-StartGap, 0), new(x, 0));
}
