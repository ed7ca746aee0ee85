namespace Pivran.Game.BEIV01Dinosaur;

/// <summary>The world that passes to the left. It carries the group in play, and the endless scenery follows it.</summary>
public sealed class LoopBackGround : Component
{
    const float Speed = 820, DistanceItemGuiding = 1850;

    public bool IsRunning { get; set; }

    /// <summary>Stops where a jump would take Zur to the word of the group that was just sent.</summary>
    public async Task StopWhenItemAppears(CancellationToken cancel)
    {
        var goal = Owner.AnchoredPosition.X - DistanceItemGuiding;
        await Wait.Until(() => Owner.AnchoredPosition.X <= goal, cancel);
        IsRunning = false;
    }

    protected override void OnFrame()
    {
        if (IsRunning) Owner.AnchoredPosition -= new Vector2(Speed * Clock.Delta, 0);
    }
}
