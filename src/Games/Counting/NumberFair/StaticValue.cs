namespace Pivran.Game.ZorezudOvozove;

public static class StaticValue
{
    static StaticValue() => Runtime.OnReset(() => CurrentTurn = 0);

    /// <summary>The turn being played, counted from 0.</summary>
    public static int CurrentTurn { get; set; }
}
