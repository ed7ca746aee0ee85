namespace Pivran.Game.ZodaroviRizu;

/// <summary>The three word stones, which slide in from beyond the right edge and leave there.</summary>
public sealed class ListButtonStoneController : Component
{
    [Scene] List<ButtonStone> listButtonStone;
    [Scene] List<SceneObject> listtransformBtnStart, listtransformBtnEnd;

    IEnumerable<ButtonStone> InPlay => listButtonStone.Where(stone => stone.Owner.ActiveSelf);

    /// <summary>A stone without an answer stays away.</summary>
    public void SetUpStones(IReadOnlyList<ButtonAnswer?> answers)
    {
        foreach (var (index, stone) in listButtonStone.Index())
        {
            var answer = answers.ElementAtOrDefault(index);
            stone.Owner.Position = listtransformBtnStart[index].Position;
            stone.Owner.SetActive(answer is not null);
            if (answer is not null) stone.SetUpStone(answer);
        }
    }

    public Task MoveButton(float seconds, CancellationToken cancel) => Task.WhenAll(InPlay.Select(stone =>
        stone.Owner.MoveTo(listtransformBtnEnd[listButtonStone.IndexOf(stone)].Position, seconds).Eased(Ease.InOutSine)
            .OnComplete(stone.StartShakeIdle).Await(cancel)));

    public void SetInterActiveAll(bool isOpen) => InPlay.SetOpen(isOpen);

    public Tween MoveOut(ButtonStone stone) =>
        stone.Owner.MoveXTo(listtransformBtnStart[0].Position.X, 0.5f).OnComplete(() => stone.Owner.SetActive(false));

    public void MoveOutWhenCorrect(ButtonStone right)
    {
        foreach (var stone in InPlay.Where(stone => stone != right)) MoveOut(stone);
    }
}
