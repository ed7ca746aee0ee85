namespace Pivran.Game.PuzzleFun;

/// <summary>A place on a board, which shows its piece once that has been dropped on it.</summary>
public sealed class TargetAnswerController : DropTarget
{
    [Scene] Image imageAnswer;

    [Scene] public int BoardType { get; set; }

    /// <summary>The name of the piece that belongs here.</summary>
    public string Index { get; private set; } = "";

    /// <summary>Empties it for the next picture.</summary>
    public void Expect(Sprite piece)
    {
        Index = piece.Name;
        IsUsed = false;
        SetActiveItem(false);
    }

    public void Fill(Sprite piece)
    {
        IsUsed = true;
        imageAnswer.Sprite = piece;
        SetActiveItem(true);
    }

    public void SetActiveItem(bool isShown) => imageAnswer.Owner.SetActive(isShown);
}
