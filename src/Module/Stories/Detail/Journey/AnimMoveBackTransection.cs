namespace Pivran.Manager.Story.Shared;

/// <summary>A background picture that fades in, drifts from one point to another, fades out and begins anew.</summary>
public sealed class AnimMoveBackTransection : Component
{
    const float FadedInAt = 0.05f, FadesOutFrom = 0.8f;

    [Scene] SceneObject pointStart, pointEnd;
    [Scene] Image image;
    [Scene] float moveDuration = 65;

    Routine? moving;

    /// <summary>The first pass sets out from where the picture is.</summary>
    public void ContinueMove()
    {
        moving?.Stop();
        moving = StartRoutine(Drift());
    }

    protected override void OnEnable() => ContinueMove();

    protected override void OnDisable()
    {
        moving?.Stop();
        image.Alpha = 0;
        Owner.Position = pointStart.Position;
    }

    static float OpacityAt(float share) => Math.Min(share / FadedInAt, Math.Min(1, (1 - share) / (1 - FadesOutFrom)));

    IEnumerator<Yield> Drift()
    {
        for (var from = Owner.Position; ; from = pointStart.Position)
        {
            var elapsed = 0f;
            do
            {
                var share = elapsed / moveDuration;
                Owner.Position = Vector2.Lerp(from, pointEnd.Position, share);
                image.Alpha = OpacityAt(share);
                yield return Yield.Frame;
                elapsed += Clock.Delta;
            }
            while (elapsed < moveDuration);
        }
    }
}
