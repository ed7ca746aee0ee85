namespace Pivran.Game.LeapingFrog;

/// <summary>A ripple that slides across, fades, and begins again.</summary>
[Requires(typeof(Image))]
public sealed class MoveLoopWave : Component
{
    [Scene] SceneObject pointStart, pointEnd;
    [Scene] float moveSpeed = 150, fadeDuration = 0.5f, delayBetweenLoops = 0.2f;

    protected override void OnStart() => Loop();

    void Loop()
    {
        var image = Owner.Require<Image>();
        var from = Owner.AnchoredPosition;
        var end = pointEnd.AnchoredPosition.X;
        new Sequence()
            .Then(Owner.MoveAnchoredXTo(end, Math.Abs(end - from.X) / moveSpeed).Eased(Ease.Linear))
            .Then(image.FadeTo(0, fadeDuration))
            .Then(() => Owner.AnchoredPosition = new(pointStart.AnchoredPosition.X, from.Y))
            .Then(image.FadeTo(1, fadeDuration))
            .Wait(delayBetweenLoops)
            .For(Owner).OnComplete(Loop);
    }
}
