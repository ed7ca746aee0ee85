namespace Pivran.Game.PuzzleFun;

/// <summary>The pieces and slots of all boards. On each board, a piece and a slot at the same place in the lists are a pair.</summary>
public sealed class ListChildItemController : Component
{
    [Scene] List<ChildItemController> listChildItem;
    [Scene] List<TargetAnswerController> listTargetAnswer;

    public List<ChildItemController> GetListChildItemActive(int typeBoard) =>
        listChildItem.FindAll(piece => piece.TypeBoard == typeBoard);

    public List<TargetAnswerController> GetListTargetAnswerActive(int typeBoard) =>
        listTargetAnswer.FindAll(slot => slot.BoardType == typeBoard);

    /// <summary>That board's pieces, each with its picture.</summary>
    public List<ChildItemController> GetListChildForBoard(int typeBoard, List<Sprite> pictures)
    {
        var pieces = GetListChildItemActive(typeBoard);
        foreach (var (piece, picture) in pieces.Zip(pictures)) piece.SetChildItem(picture);
        return pieces;
    }

    /// <summary>That board's slots, each empty and waiting for its picture.</summary>
    public List<TargetAnswerController> GetListTargetAnswerForBoard(int typeBoard, List<Sprite> pictures)
    {
        var slots = GetListTargetAnswerActive(typeBoard);
        foreach (var (slot, picture) in slots.Zip(pictures)) slot.Expect(picture);
        return slots;
    }
}
