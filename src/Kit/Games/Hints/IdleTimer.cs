/// <summary>Counts the game time in which the child does nothing. It runs only in the frames in which it is ticked.</summary>
public sealed class IdleTimer(float seconds)
{
    float idle;

    public bool IsOver => idle >= seconds;

    public void Reset() => idle = 0;

    /// <summary>The time is up now.</summary>
    public void RunOut() => idle = seconds;

    /// <summary>Adds this frame. True when the time is up and nothing holds it, and then it begins again.</summary>
    public bool Tick(bool isHeld = false)
    {
        idle += Clock.Delta;
        if (!IsOver || isHeld) return false;
        Reset();
        return true;
    }
}
