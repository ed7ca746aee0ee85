/// <summary>
/// Counts the game time in which the child does nothing. It runs only in the frames in which it is ticked, and begins again when
/// the child lets go of a piece, whatever came of that.
/// </summary>
public sealed class IdleTimer(float seconds)
{
    float idle;

    public void Reset() => idle = 0;

    /// <summary>Adds this frame. True when the time is up, and then it begins again.</summary>
    public bool Tick()
    {
        if (DragPiece.Held is not null)
        {
            Reset();
            return false;
        }

        idle += Clock.Delta;
        if (idle < seconds) return false;
        Reset();
        return true;
    }
}
