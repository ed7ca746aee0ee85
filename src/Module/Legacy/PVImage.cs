/// <summary>
/// Gives callers one way to colour the Image on the same object, at once or over time; the Image is
/// fetched on waking, so colours can be set only after that.
/// </summary>
public abstract class BaseImage : Component
{
    protected Image image;

    public abstract void SetColor(Color color, float duration);

    public abstract void SetColor(Color color);

    protected override void OnWake() => image = Owner.Require<Image>();
}

public sealed class PVImage : BaseImage
{
    /// <summary>Blends towards the colour and stops one frame short of it; without a duration nothing changes.</summary>
    public override void SetColor(Color color, float duration) => StartRoutine(Blend(image.Color, color, duration));

    public override void SetColor(Color color) => image.Color = color;

    IEnumerator<Yield> Blend(Color start, Color target, float duration)
    {
        // Each frame adds its share of the duration: at 0.125 s a frame and 0.5 s in all, the
        // steps drawn are 0, 0.25, 0.5 and 0.75.
        for (var step = 0f; step < 1; step += Clock.Delta / duration)
        {
            image.Color = Color.Lerp(start, target, Math.Max(step, 0));
            yield return Yield.EndOfFrame;
        }
    }
}
