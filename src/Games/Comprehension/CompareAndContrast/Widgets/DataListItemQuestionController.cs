namespace Pivran.Game.CompareAndContrast;

public sealed class DataListItemQuestionController : Component
{
    /// <summary>The feature words of this turn, in the order of play.</summary>
    public List<ItemQuestion> ListDataItemQuestion { get; set; } = [];
}
