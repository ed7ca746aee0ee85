/// <summary>
/// Tells when a child needs to see that things are dragged here: after that game time without a drag. Mere taps do not put it off.
/// It runs only in the frames in which it is ticked, and rests while the child holds a piece or the hand shows a drag. A hand that
/// a tap has sent away before it was done comes back after a second.
/// </summary>
public sealed class DragIdleTimer(float seconds)
{
    const float Respite = 1;

    static int drags, handsAtWork;

    int seenDrags = drags;
    float idle;

    static DragIdleTimer() => Runtime.OnReset(() => drags = handsAtWork = 0);

    /// <summary>
    /// Begins all of them again. The kit does so for every piece that the child carries, and every hand that has carried one.
    /// </summary>
    public static void RestartAll() => drags++;

    /// <summary>All of them rest meanwhile, and begin again if it is shown to its end.</summary>
    public static async Task RestDuring(Task shownDrag)
    {
        handsAtWork++;
        try
        {
            await shownDrag;
            RestartAll();
        }
        finally
        {
            handsAtWork--;
        }
    }

    /// <summary>Adds this frame. True when the hand is due.</summary>
    public bool Tick()
    {
        if (seenDrags != drags) idle = 0;
        seenDrags = drags;
        if (DragPiece.Held is not null || handsAtWork > 0) return false;
        idle += Clock.Delta;
        if (idle < seconds) return false;
        idle = Math.Max(0, seconds - Respite);
        return true;
    }

    /// <summary>Ticks until the hand is due, for a hint that waits by itself.</summary>
    public Task Due(CancellationToken cancel) => Wait.Until(Tick, cancel);
}
