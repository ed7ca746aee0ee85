/// <summary>Counts wrong answers until the child needs help.</summary>
public sealed class WrongCount(int untilHelp)
{
    /// <summary>Those since the last help.</summary>
    public int Count { get; private set; }

    public void Reset() => Count = 0;

    /// <summary>Counts one more. True when help is due, and then it begins again.</summary>
    public bool Add()
    {
        if (++Count < untilHelp) return false;
        Reset();
        return true;
    }
}
