namespace Pivran.Game.PuzzleFun;

/// <summary>A cell of the board, which shows its piece once that has been dropped on it.</summary>
public sealed class TargetAnswerController : DropTarget
{
    [Scene] Image imageAnswer;

    /// <summary>The name of the piece that belongs here.</summary>
    public string Index => imageAnswer.Sprite!.Name;

    public void SetUp(Sprite piece)
    {
        imageAnswer.Sprite = piece;
        SetFilled(false);
    }

    public void SetFilled(bool isFilled)
    {
        IsUsed = isFilled;
        imageAnswer.Owner.SetActive(isFilled);
    }
}
