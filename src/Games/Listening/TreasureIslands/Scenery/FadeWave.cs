namespace Pivran.Game.ZodaroviRizu;

/// <summary>A wave that comes, grows and goes, and comes again after a pause.</summary>
public sealed class FadeWave : Component
{
    const float PauseSeconds = 2, FadeShare = 0.3f;

    [Scene] Image targetImage;
    [Scene] float minScale = 0.95f, maxScale = 1.1f, loopDuration = 5;

    float elapsed;

    protected override void OnEnable()
    {
        elapsed = 0;
        Show(0);
    }

    protected override void OnFrame()
    {
        elapsed = (elapsed + Clock.Delta) % (loopDuration + PauseSeconds);
        Show(elapsed < loopDuration ? elapsed / loopDuration : 0);
    }

    void Show(float share)
    {
        Owner.Scale = new(float.Lerp(minScale, maxScale, share));
        targetImage.Color = targetImage.Color.WithAlpha(Math.Min(1, Math.Min(share, 1 - share) / FadeShare));
    }
}
