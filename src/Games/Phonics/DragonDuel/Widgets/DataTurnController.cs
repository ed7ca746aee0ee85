namespace Pivran.Game.DozurudaDerOvover;

/// <summary>Keeps the words of the turn.</summary>
public sealed class DataTurnController : Component
{
    public List<TurnMini> ListMiniTurnData { get; set; } = [];
}
