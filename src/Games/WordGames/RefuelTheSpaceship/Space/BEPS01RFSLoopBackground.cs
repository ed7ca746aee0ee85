namespace Pivran.XQ5.BEPS01Re_FuelingSpacecraft;

/// <summary>The speed of the stars from that share of a flight on.</summary>
public readonly record struct SpeedMark(float Progress, float Speed);

/// <summary>The stars, which pass downwards while the ship flies.</summary>
public sealed class BEPS01RFSLoopBackground : Component
{
    /// <summary>A flight begins at the speed at which the last one ended.</summary>
    float speed = 400;

    public async Task RushBy(BEPS01RFSSpaceship ship, string flight, SpeedMark[] marks, CancellationToken cancel)
    {
        var stars = Owner.Require<EndlessScenery>();
        var landing = ship.Perform(flight, cancel);
        stars.Speed = speed;
        foreach (var mark in marks)
        {
            await ship.UntilProgress(mark.Progress, cancel);
            stars.Speed = speed = mark.Speed;
        }

        await landing;
        stars.Speed = 0;
    }
}
