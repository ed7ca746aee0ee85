namespace Pivran.Manager.Home;

/// <summary>Fits its content, between a smallest and a largest size.</summary>
public sealed class ClampedContentSizeFitter : SizeFitter
{
    [Scene] Vector2 sizeMin;
    [Scene] Vector2 sizeMax = new(1920, 1080);

    protected override float Limit(Axis axis, float size) =>
        size < sizeMin.Along(axis) ? sizeMin.Along(axis) : Math.Min(size, sizeMax.Along(axis));
}
