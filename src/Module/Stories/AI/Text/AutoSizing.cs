namespace Pivran.Manager.Story.AIStory.Utilities;

/// <summary>Keeps an object's size in proportion to another object, which had <c>targetOriginalSize</c> in the design.</summary>
public sealed class AutoSizing : Component
{
    const float LeastDensity = 0.1f, MostDensity = 10;

    [Scene] SceneObject? target;
    [Scene] Vector2 targetOriginalSize;
    [Scene] bool matchHeight = true, preserveAspect = true, adjustSlicedImagePPU = true;
    [Scene] bool matchBoth;

    // Taken at the first sizing, which may come before the object wakes.
    Vector2? originalSize;
    float? originalPPUMultiplier;

    public void DoSizing()
    {
        if (target is null || targetOriginalSize == Vector2.Zero) return;
        var original = originalSize ??= Owner.Size;
        var factors = target.Size / targetOriginalSize;
        var scale = matchBoth ? MathF.Min(factors.X, factors.Y) : matchHeight ? factors.Y : factors.X;
        if (matchBoth) Owner.Size = original * factors;
        else if (preserveAspect) Owner.Size = original * scale;
        else if (matchHeight) Owner.Height = original.Y * scale;
        else Owner.Width = original.X * scale;

        // So that the borders of a sliced picture keep their look.
        if (adjustSlicedImagePPU && Owner.Get<Image>() is { } image && image.Border != Vector4.Zero)
            image.Density = Math.Clamp((originalPPUMultiplier ??= image.Density) / scale, LeastDensity, MostDensity);
    }

    protected override void OnStart() => DoSizing();
}
