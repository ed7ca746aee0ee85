/// <summary>The turn counter of the staged games. A game that keeps more such values derives a class of the same name.</summary>
public abstract class StaticValue
{
    static StaticValue() => Runtime.OnReset(() => CurrentTurn = 0);

    /// <summary>The turn being played, counted from 0. The game's next-turn state raises it.</summary>
    public static int CurrentTurn { get; set; }
}
