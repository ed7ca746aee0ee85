namespace Pivran.Game.ZezaDeVovo;

/// <summary>
/// Four boughs that pass down the screen in a ring: the one that has left comes again from above, with new words.
/// </summary>
public sealed class BoughManager : Component
{
    /// <summary>The seconds of one step up the tree.</summary>
    public const float TIME_MOVE = 1.5f;

    [Scene] TransformController transformController;
    [Scene] List<BoughController> listBough;

    public BoughController BoughCurrent { get; private set; }

    public BoughController BoughNext { get; private set; }

    /// <summary>Waits above the screen.</summary>
    public BoughController BoughNextNext { get; private set; }

    /// <summary>The one that was played last.</summary>
    public BoughController BoughOld { get; private set; }

    public void InitListBough(int nests) => listBough.ForEach(bough => bough.SetUpListButton(nests));

    /// <summary>The fourth waits below, as if it had been played already.</summary>
    public void InitBough()
    {
        (BoughCurrent, BoughNext, BoughNextNext, BoughOld) = (listBough[0], listBough[1], listBough[2], listBough[3]);
        foreach (var (index, bough) in listBough.Index()) Load(bough, index);
        BoughOld.Owner.Position = transformController.Below;
    }

    /// <summary>Beyond the last arrangement the bough is hidden.</summary>
    public void LoadNextNext(int arrangement) => Load(BoughNextNext, arrangement);

    public void BringFirstBoughs(float seconds)
    {
        BoughCurrent.Owner.Position = transformController.Above;
        MoveBoughCurrent(transformController.Centre, seconds);
        BoughCurrent.ShowSigns(seconds);
        BoughNext.Owner.Position = transformController.PointTopNextIntro;
        MoveBoughNext(transformController.TopEdge, seconds);
    }

    /// <summary>Each bough moves to the place of the one before it, and takes over its role.</summary>
    public async Task MoveNextBough(CancellationToken cancel)
    {
        BoughNext.ShowSigns(TIME_MOVE);
        await Task.WhenAll(
            MoveBoughOld(transformController.Below, TIME_MOVE).Await(cancel),
            MoveBoughCurrent(transformController.BottomEdge, TIME_MOVE).Await(cancel),
            MoveBoughNext(transformController.Centre, TIME_MOVE).Await(cancel),
            MoveBoughNextNext(transformController.TopEdge, TIME_MOVE).Await(cancel));
        BoughOld.Owner.Position = transformController.Above;
        (BoughCurrent, BoughNext, BoughNextNext, BoughOld) = (BoughNext, BoughNextNext, BoughOld, BoughCurrent);
    }

    public Tween MoveBoughOld(Vector2 target, float seconds) => MoveBough(BoughOld, target, seconds);

    public Tween MoveBoughCurrent(Vector2 target, float seconds) => MoveBough(BoughCurrent, target, seconds);

    public Tween MoveBoughNext(Vector2 target, float seconds) => MoveBough(BoughNext, target, seconds);

    public Tween MoveBoughNextNext(Vector2 target, float seconds) => MoveBough(BoughNextNext, target, seconds);

    static Tween MoveBough(BoughController bough, Vector2 target, float seconds) =>
        bough.Owner.MoveTo(target, seconds).Eased(Ease.OutCubic);

    void Load(BoughController bough, int arrangement)
    {
        if (transformController.ListMiniTurn.ElementAtOrDefault(arrangement) is { } words) bough.SetUpUIListButton(words);
        else bough.Owner.SetActive(false);
    }
}
