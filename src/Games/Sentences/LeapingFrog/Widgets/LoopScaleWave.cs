namespace Pivran.Game.LeapingFrog;

/// <summary>A ring in the water that swells and fades in its place.</summary>
[Requires(typeof(Image))]
public sealed class LoopScaleWave : Component
{
    const float StartScale = 0.9f, EndScale = 1.1f, FadeDuration = 0.5f, ScaleDuration = 2, DelayBetweenLoops = 0.5f;

    protected override void OnStart() => StartLoop();

    void StartLoop()
    {
        var image = Owner.Require<Image>();
        image.Alpha = 0;
        Owner.Scale = new(StartScale);
        new Sequence()
            .Then(image.FadeTo(1, FadeDuration)).With(Owner.ScaleTo(EndScale, ScaleDuration))
            .Then(image.FadeTo(0, FadeDuration))
            .Wait(DelayBetweenLoops)
            .For(Owner).OnComplete(StartLoop);
    }
}
