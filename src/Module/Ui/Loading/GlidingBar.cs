namespace Pivran.Manager.Loading;

/// <summary>
/// Draws a slider's value as a fill that glides there, with stripes that keep running while a step takes its time.
/// </summary>
public sealed class GlidingBar : Component
{
    [Scene] Slider slider;
    [Scene] SceneObject fill;
    [Scene] Image stripes;

    /// <summary>Rides on the end of the fill.</summary>
    [Scene] SceneObject head;

    /// <summary>How much of the remaining way is covered in a second, as the rate of a decay.</summary>
    [Scene] float eagerness = 7;

    /// <summary>In stripes a second.</summary>
    [Scene] float stripeSpeed = 1.2f;

    float shown;

    protected override void OnEnable() => Show(0);

    protected override void OnFrame()
    {
        Show(float.Lerp(slider.Value, shown, MathF.Exp(-eagerness * Clock.UnscaledDelta)));
        stripes.Offset = stripes.Offset with { X = (stripes.Offset.X - stripeSpeed * Clock.UnscaledDelta) % 1 };
    }

    void Show(float share)
    {
        shown = share;
        fill.AnchorMax = new(share, 1);
        head.AnchorMin = head.AnchorMax = new(share, 0.5f);
    }
}
