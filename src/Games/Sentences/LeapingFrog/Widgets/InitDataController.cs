namespace Pivran.Game.LeapingFrog;

/// <summary>The sentences of the running game.</summary>
public sealed class InitDataController : Component
{
    public List<LabelQuestion> ListLabelQuestion { get; set; } = [];
}
