/// <summary>
/// Tells when a child needs to see that things are dragged here: after that game time without a drag to a free place. Mere taps do
/// not put it off, and neither does a piece that is let go elsewhere.
/// It runs only in the frames in which it is ticked, and rests while the child holds a piece or the hand shows something. A hand
/// that the child has sent away before it was done comes back after a second.
/// </summary>
public sealed class DragIdleTimer(float seconds)
{
    const float Respite = 1;

    static int restarts;
    static Task hint = Task.CompletedTask;

    int seenRestarts = restarts;
    float idle;

    static DragIdleTimer() => Runtime.OnReset(() =>
    {
        restarts = 0;
        hint = Task.CompletedTask;
    });

    /// <summary>
    /// Begins all of them again. The kit does so when a piece is carried to a place, and when a hint was shown to its end.
    /// </summary>
    public static void RestartAll() => restarts++;

    /// <summary>All of them rest while the hint runs, and begin again if it is shown to its end.</summary>
    public static async Task RestDuring(Task running)
    {
        hint = running;
        await running;
        RestartAll();
    }

    /// <summary>Adds this frame. True when the hand is due.</summary>
    public bool Tick()
    {
        if (seenRestarts != restarts) idle = 0;
        seenRestarts = restarts;
        if (DragPiece.Held is not null || !hint.IsCompleted) return false;
        idle += Clock.Delta;
        if (idle < seconds) return false;
        idle = Math.Max(0, seconds - Respite);
        return true;
    }

    /// <summary>Ticks until the hand is due, for a hint that waits by itself.</summary>
    public Task Due(CancellationToken cancel) => Wait.Until(Tick, cancel);
}
