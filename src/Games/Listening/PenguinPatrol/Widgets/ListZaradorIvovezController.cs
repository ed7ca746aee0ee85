namespace Pivran.Game.ZaradorIvovez;

/// <summary>
/// The penguins and their spots in the field. Its children, the monster among them, are drawn from back to front.
/// </summary>
public sealed class ListZaradorIvovezController : Component
{
    const float BackSeconds = 1.5f;

    /// <summary>The spot to which each penguin first goes.</summary>
    static readonly int[] ListPoint = [1, 3, 5, 6, 7, 0, 2, 4, 8, 9];

    readonly IdleTimer sorting = new(seconds: 0.2f);

    [Scene] List<ZaradorIvovezController> listZaradorIvovez;

    [Scene] public List<PointMoveController> ListPointMove { get; set; }

    IEnumerable<ZaradorIvovezController> Outdoors => listZaradorIvovez.Where(penguin => penguin.Owner.ActiveSelf);

    public int CheckCountCurrentPenguinActive() => Outdoors.Count();

    public Vector2 GetPosPenGuinFirst() => Outdoors.FirstOrDefault()?.Owner.Position ?? Vector2.Zero;

    public void LetOut(int id, Vector2 door)
    {
        var spot = ListPointMove[ListPoint[id]];
        spot.Seat(listZaradorIvovez[id]);
        listZaradorIvovez[id].InitZaradorIvovez(door, spot.Owner.Position);
    }

    /// <summary>It runs away to the farthest free spot, where it can be caught once it has arrived. False without one.</summary>
    public bool MovePenguinFull(ZaradorIvovezController penguin, PointMoveController from)
    {
        var farthest = ListPointMove.Where(spot => !spot.IsZaradorIvovez)
            .MaxBy(spot => Vector2.Distance(spot.Owner.Position, from.Owner.Position));
        if (farthest is null) return false;
        farthest.Reserve();
        penguin.RunTo(farthest.Owner.Position).OnComplete(() => farthest.Seat(penguin));
        return true;
    }

    /// <summary>It walks to the first free spot; there are as many spots as penguins.</summary>
    public Tween MovePenguinBack(ZaradorIvovezController penguin)
    {
        var spot = ListPointMove.First(spot => !spot.IsZaradorIvovez);
        spot.Seat(penguin);
        return penguin.MovePenguin(spot.Owner.Position, BackSeconds);
    }

    protected override void OnFrame()
    {
        if (!sorting.Tick()) return;
        foreach (var character in Owner.Children.OrderByDescending(character => character.Position.Y).ToList())
            character.MoveToFront();
    }
}
