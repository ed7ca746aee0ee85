namespace Pivran.Game.PuzzleFun;

/// <summary>The pieces and the slots of one board.</summary>
public sealed class ListChildItemController : Component
{
    [Scene] public List<ChildItemController> ListChildItem { get; set; }

    /// <summary>Row by row.</summary>
    [Scene] public List<TargetAnswerController> ListTargetAnswer { get; set; }

    /// <summary>Pairs each picture with a slot and a piece.</summary>
    public void SetUp(List<Sprite> pictures)
    {
        foreach (var (picture, slot, piece) in pictures.Zip(ListTargetAnswer, ListChildItem))
        {
            slot.SetUp(picture);
            piece.SetUp(picture, slot);
        }
    }
}
