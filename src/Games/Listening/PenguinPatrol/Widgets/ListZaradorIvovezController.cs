namespace Pivran.Game.ZaradorIvovez;

/// <summary>The penguins and their spots in the field.</summary>
public sealed class ListZaradorIvovezController : Component
{
    const float BackSeconds = 1.5f;

    /// <summary>The spot to which each penguin first goes.</summary>
    static readonly int[] ListPoint = [1, 3, 5, 6, 7, 0, 2, 4, 8, 9];

    readonly IdleTimer checkInterval = new(seconds: 0.2f);

    [Scene] List<ZaradorIvovezController> listZaradorIvovez;

    /// <summary>Lie beside each other, and are drawn from back to front.</summary>
    [Scene] List<SceneObject> allCharacter;

    /// <summary>In world units. Characters further apart than this cannot overlap.</summary>
    [Scene] float distanceToSorting = 1.5f;

    /// <summary>In world units a second.</summary>
    [Scene] float speedRunPenGuin = 6;

    [Scene] public List<PointMoveController> ListPointMove { get; set; }

    IEnumerable<ZaradorIvovezController> Outdoors => listZaradorIvovez.Where(penguin => penguin.Owner.ActiveSelf);

    /// <summary>How many are not at home yet.</summary>
    public int CheckCountCurrentPenguinActive()
    {
        foreach (var (index, penguin) in listZaradorIvovez.Index())
        {
            if (penguin.Owner.ActiveSelf) continue;
            DebugPivran.LogWarning(() => $"The penguin at index {index} has been destroyed or is null, unable to check!");
        }

        return Outdoors.Count();
    }

    public Vector2 GetPosPenGuinFirst() => Outdoors.FirstOrDefault()?.Owner.Position ?? Vector2.Zero;

    /// <summary>It pops up at the door and waddles to its first spot.</summary>
    public void InitZaradorIvovez(int id, Vector2 door)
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
        farthest.SetHasPenguin(true);
        MoveToOtherPoint(penguin, farthest.Owner.Position).OnComplete(() => farthest.Seat(penguin));
        return true;
    }

    public Tween MovePenguinHome(ZaradorIvovezController penguin, Vector2 door) =>
        MoveToOtherPoint(penguin, door).OnComplete(() => penguin.Owner.SetActive(false));

    /// <summary>It walks to the first free spot; there are as many spots as penguins.</summary>
    public Tween MovePenguinBack(ZaradorIvovezController penguin)
    {
        var spot = ListPointMove.First(spot => !spot.IsZaradorIvovez);
        spot.Seat(penguin);
        return penguin.MovePenguin(spot.Owner.Position, BackSeconds);
    }

    protected override void OnFrame()
    {
        if (checkInterval.Tick()) CheckCharacterDistance();
    }

    Tween MoveToOtherPoint(ZaradorIvovezController penguin, Vector2 place) =>
        penguin.MovePenguin(place, Vector2.Distance(penguin.Owner.Position, place) / speedRunPenGuin);

    void CheckCharacterDistance()
    {
        var shown = allCharacter.FindAll(character => character.ActiveSelf);
        if (shown.Exists(one => shown.Exists(other =>
            one != other && Vector2.Distance(one.Position, other.Position) < distanceToSorting))) UpdateBirdSorting();
    }

    /// <summary>Lower ones stand nearer to the child.</summary>
    void UpdateBirdSorting()
    {
        foreach (var character in allCharacter.OrderByDescending(character => character.Position.Y)) character.MoveToFront();
    }
}
