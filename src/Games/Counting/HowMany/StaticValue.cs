namespace Pivran.Game.HowMany;

public abstract class StaticValue : global::StaticValue
{
    static StaticValue() => Runtime.OnReset(() => CountWrong.Reset());

    /// <summary>Wrong answers since the last hint. It carries over into the next turn, and into the next game.</summary>
    public static WrongCount CountWrong { get; } = new(untilHelp: 3);
}
