namespace Pivran.Game.BEIV01Dinosaur;

/// <summary>The world that passes to the left. It carries the group in play, and the endless scenery follows it.</summary>
public sealed class LoopBackGround : Component
{
    public const float RunningSpeed = 820;

    const float distanceItemGuiding = 1850;

    /// <summary>In units a second; 0 while the world stands still.</summary>
    public float SetSpeed { get; set; }

    /// <summary>Stops where a jump would take Zur to the word of the group that was just sent.</summary>
    public async Task ItemAppear(CancellationToken cancel)
    {
        var goal = Owner.AnchoredPosition.X - distanceItemGuiding;
        await Wait.Until(() => Owner.AnchoredPosition.X <= goal, cancel);
        SetSpeed = 0;
    }

    protected override void OnFrame() => Owner.AnchoredPosition -= new Vector2(SetSpeed * Clock.Delta, 0);
}
