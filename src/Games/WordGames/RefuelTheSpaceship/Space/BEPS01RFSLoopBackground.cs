namespace Pivran.XQ5.BEPS01Re_FuelingSpacecraft;

/// <summary>The speed of the stars from that share of a flight on.</summary>
public readonly record struct SpeedMark(float Progress, float Speed);

/// <summary>The stars, which pass downwards while the ship flies.</summary>
[Requires(typeof(EndlessScenery))]
public sealed class BEPS01RFSLoopBackground : Component
{
    /// <summary>A flight begins at the speed at which the last one ended.</summary>
    float speed = 400;

    EndlessScenery Stars => Owner.Require<EndlessScenery>();

    public async Task RushBy(BEPS01RFSSpaceship ship, string flight, SpeedMark[] marks, CancellationToken cancel)
    {
        var landing = ship.Perform(flight, cancel);
        StartLoop();
        foreach (var mark in marks)
        {
            await ship.UntilProgress(mark.Progress, cancel);
            SetSpeed(mark.Speed);
        }

        await landing;
        StopLoop();
    }

    void StartLoop() => Stars.Speed = speed;

    void StopLoop() => Stars.Speed = 0;

    void SetSpeed(float value) => Stars.Speed = speed = value;
}
