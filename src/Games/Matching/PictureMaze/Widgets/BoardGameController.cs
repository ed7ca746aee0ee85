using static Pivran.Game.FunMazes.MatrixItem;

namespace Pivran.Game.FunMazes;

/// <summary>The snowballs, row by row from the top left.</summary>
public sealed class BoardGameController : Component
{
    [Scene] CanvasGroup canvasGroup;

    /// <summary>What the balls off the path show once the path is found.</summary>
    [Scene] Sprite outSprite;

    List<ItemController> itemControllerList;

    public void Init(List<MatrixItem> cells, Sprite? right, Sprite? wrongOne, Sprite? wrongTwo)
    {
        foreach (var (place, cell) in cells.Index())
        {
            itemControllerList[place].Init(cell.IndexInPath, cell.Type switch
            {
                TypeItem.Correct => right,
                TypeItem.IncorrectOne => wrongOne,
                TypeItem.IncorrectTwo => wrongTwo,
                _ => null,
            });
        }
    }

    /// <summary>The ball at that place of the path, counted from 0.</summary>
    public ItemController? GetItemController(int indexInPath) => itemControllerList.Find(ball => ball.IndexInPath == indexInPath);

    /// <summary>The balls of the path, from its start.</summary>
    public List<ItemController> GetFilteredAndSortedItems() =>
        [.. itemControllerList.Where(ball => ball.IndexInPath != INDEX_NO_IN_PATH).OrderBy(ball => ball.IndexInPath)];

    public void FinishTurn()
    {
        itemControllerList.SetOpen(false);
        foreach (var ball in itemControllerList.Where(ball => ball.IndexInPath == INDEX_NO_IN_PATH)) ball.SetImage(outSprite);
    }

    public void Fade(float duration, float value) => canvasGroup.FadeTo(value, duration);

    public void Fade(float value) => canvasGroup.Alpha = value;

    protected override void OnWake() => itemControllerList = Owner.GetAllInChildren<ItemController>();
}
