namespace Pivran.Manager.Story.Shared;

/// <summary>For each value of a <see cref="PulseAndWobbleUI"/>, the least and the most that chance may give it.</summary>
[Scene]
public sealed record RandomizationSettings
{
    public Vector2 cycleDurationRange { get; set; }
    public Vector2 minScaleRange { get; set; }
    public Vector2 maxScaleRange { get; set; }
    public Vector2 maxRotationAngleRange { get; set; }
}

/// <summary>Swells and tilts its object, back and forth, for as long as it is shown.</summary>
public sealed class PulseAndWobbleUI : Component
{
    /// <summary>Seconds for growing and shrinking once.</summary>
    [Scene] float cycleDuration = 2;

    [Scene] Ease easeType = Ease.InOutSine;
    [Scene] float minScale = 0.95f, maxScale = 1.05f;
    [Scene] float maxRotationAngle = 5;
    [Scene] bool randomizeOnStart;
    [Scene] RandomizationSettings randomization = new();

    Vector2 initialScale;
    float initialRotation;
    Tween? pulse;

    public void StartAnimation()
    {
        pulse?.Kill();
        if (randomizeOnStart)
            ApplyRandomization();
        pulse = Tweens.Number(0, 1, cycleDuration / 2, Pose).Eased(easeType).Looped(Tween.Forever, LoopMode.ThereAndBack);
    }

    public void ApplyRandomization()
    {
        cycleDuration = Draw(randomization.cycleDurationRange);
        minScale = Draw(randomization.minScaleRange);
        maxScale = Draw(randomization.maxScaleRange);
        maxRotationAngle = Draw(randomization.maxRotationAngleRange);

        static float Draw(Vector2 range) => Chance.Range(range.X, range.Y);
    }

    protected override void OnWake()
    {
        initialScale = Owner.Scale;
        initialRotation = Owner.Rotation;
    }

    protected override void OnEnable() => StartAnimation();

    protected override void OnDisable()
    {
        pulse?.Kill();
        Owner.Scale = initialScale;
        Owner.Rotation = initialRotation;
    }

    void Pose(float share)
    {
        share = Math.Clamp(share, 0, 1);
        Owner.Scale = initialScale * float.Lerp(minScale, maxScale, share);
        Owner.Rotation = initialRotation + float.Lerp(-maxRotationAngle, maxRotationAngle, share);
    }
}
