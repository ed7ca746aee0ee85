namespace Pivran.Game.LetCount;

public abstract class StaticValue : global::StaticValue
{
    static StaticValue() => Runtime.OnReset(() => CountWrong.Reset());

    /// <summary>Wrong picks since the last hint or the end of the last turn.</summary>
    public static WrongCount CountWrong { get; } = new(untilHelp: 3);
}
