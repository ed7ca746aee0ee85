/// <summary>Counts wrong answers until the child needs help.</summary>
public sealed class WrongCount(int untilHelp)
{
    int count;

    public void Reset() => count = 0;

    /// <summary>Counts one more. True when help is due, and then it begins again.</summary>
    public bool Add()
    {
        if (++count < untilHelp) return false;
        Reset();
        return true;
    }
}
