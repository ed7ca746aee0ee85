namespace Pivran.Game.HatchingEggs;

public abstract class StaticValue : global::StaticValue
{
    /// <summary>How many questions of this turn have been begun.</summary>
    public static int CurrentMiniTurn { get; set; }
}
