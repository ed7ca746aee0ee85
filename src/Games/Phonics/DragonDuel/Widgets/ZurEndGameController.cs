namespace Pivran.Game.DozurudaDerOvover;

/// <summary>Zur on the victory panel.</summary>
public sealed class ZurEndGameController : Component
{
    [Scene] SkeletonGraphic animZur;

    public async Task AnimHappyEndGame(CancellationToken cancel)
    {
        await animZur.Perform("end2", cancel);
        await animZur.Perform("end3", cancel);
    }
}
