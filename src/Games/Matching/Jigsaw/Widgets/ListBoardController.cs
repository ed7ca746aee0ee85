/*
 * Keeps the scene's boards and the one in play, through which the states reach its pieces and
 * slots.
 */
namespace Pivran.Game.PuzzleFun;

public sealed class ListBoardController : Component
{
    [Scene] List<BoardController> listBoard;

    /// <summary>
    /// Not set until the intro calls SetCurrentBoard, which has to happen before any other use.
    /// </summary>
    public BoardController CurrentBoard { get; private set; }

    /// <summary>Chooses the first board of the picture's size.</summary>
    public void SetCurrentBoard(Sprite picture) =>
        CurrentBoard = listBoard.Find(board => board.GetFitBoard(picture))
            ?? throw new InvalidDataException($"No board has the size of {picture}.");

    /// <summary>
    /// Ignores IsRight, so showing is meant for the time before play: later it would bring back
    /// placed pieces.
    /// </summary>
    public void SetActiveItemsforBoard(bool isShown) => CurrentBoard.ListChildItem.ForEach(piece => piece.SetActiveItem(isShown));

    public void SetActiveTargetAnswerForBoard(bool isShown) =>
        CurrentBoard.ListTargetAnswer.ForEach(slot => slot.SetActiveItem(isShown));
}
