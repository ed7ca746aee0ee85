namespace Pivran.Game.ZodaroviRizu;

/// <summary>The three word stones, which slide in from beyond the right edge and leave there.</summary>
public sealed class ListButtonStoneController : Component
{
    const float LargestFont = 108;

    /// <summary>A flight to the beach ends this far above the water.</summary>
    static readonly Vector2 AboveTarget = new(0, 1.2f);

    [Scene] List<ButtonStone> listButtonStone;
    [Scene] List<SceneObject> ListtransformBtnStart, ListtransformBtnEnd;

    /// <summary>The stepping stones of the current island.</summary>
    public List<StoneInBeach> ListStoneInBeach { get; private set; } = [];

    IEnumerable<ButtonStone> InPlay => listButtonStone.Where(stone => stone.Owner.ActiveSelf);

    public void SetListStone(List<StoneInBeach> stones) => ListStoneInBeach = stones;

    public float GetXPointStart() => ListtransformBtnStart[0].Position.X;

    /// <summary>A stone without an answer stays away.</summary>
    public void SetUpStones(IReadOnlyList<ButtonAnswer?> answers)
    {
        foreach (var (index, stone) in listButtonStone.Index())
        {
            var answer = answers.ElementAtOrDefault(index);
            stone.Owner.SetActive(answer is not null);
            if (answer is not null) stone.SetUpStone(answer);
        }

        InPlay.Select(stone => stone.TextAnswer).ToList().ShareSmallestSize(LargestFont);
    }

    public void SetUpStartPos()
    {
        SetInterActiveAll(false);
        foreach (var stone in InPlay) stone.Owner.Position = ListtransformBtnStart[listButtonStone.IndexOf(stone)].Position;
    }

    /// <summary>Each stone can be tapped once it has arrived.</summary>
    public Task MoveButton(float seconds, CancellationToken cancel) => Task.WhenAll(InPlay.Select(stone =>
        stone.Owner.MoveTo(ListtransformBtnEnd[listButtonStone.IndexOf(stone)].Position, seconds).Eased(Ease.InOutSine)
            .OnComplete(() => Welcome(stone)).Await(cancel)));

    public void SetInterActiveAll(bool isOpen) => InPlay.SetOpen(isOpen);

    public void Beckon() => InPlay.First(stone => stone.IsCorrect).Beckon();

    public Tween MoveOut(ButtonStone stone) => stone.MoveOut(GetXPointStart());

    public void MoveOutWhenCorrect(ButtonStone right)
    {
        foreach (var stone in InPlay.Where(stone => stone != right)) MoveOut(stone);
    }

    /// <summary>Flies in an arc, and vanishes.</summary>
    public Tween MoveButtonStoneCurve(ButtonStone stone, SceneObject target, float seconds, float height)
    {
        var start = stone.Owner.Position;
        var end = target.Position + AboveTarget;
        var control = (start + end) / 2 + new Vector2(0, height);
        return Tweens.Number(0, 1, seconds, Place).Eased(Ease.InOutSine).For(stone.Owner).OnComplete(() =>
        {
            stone.Owner.SetActive(false);
            stone.SetPosStart(GetXPointStart());
        });

        void Place(float t) =>
            stone.Owner.Position = Vector2.Lerp(Vector2.Lerp(start, control, t), Vector2.Lerp(control, end, t), t);
    }

    /// <summary>Rocks a stepping stone; the first has the number 1.</summary>
    public void ShakeStone(int number) => ListStoneInBeach[number - 1].ShakeRotate();

    static void Welcome(ButtonStone stone)
    {
        stone.RestartShakeIdle();
        stone.IsOpen = true;
    }
}
