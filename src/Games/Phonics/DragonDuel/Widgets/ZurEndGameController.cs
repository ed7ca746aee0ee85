namespace Pivran.Game.DozurudaDerOvover;

/// <summary>Zur on the victory panel.</summary>
public sealed class ZurEndGameController : Component
{
    [Scene] SkeletonGraphic animZur;
    [Scene] AnimationReference end2, end3;

    public async Task AnimHappyEndGame(CancellationToken cancel)
    {
        await AnimZurEnd2(cancel);
        await AnimZurEnd3(cancel);
    }

    public Task AnimZurEnd2(CancellationToken cancel) => StartAnimZur(end2, cancel);

    public Task AnimZurEnd3(CancellationToken cancel) => StartAnimZur(end3, cancel);

    Task StartAnimZur(AnimationReference movement, CancellationToken cancel)
    {
        if (!animZur.HasAnimation(movement)) DebugPivran.Log(() => "NOT FOUND");
        return animZur.Perform(movement, cancel);
    }
}
