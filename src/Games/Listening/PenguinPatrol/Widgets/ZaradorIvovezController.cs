namespace Pivran.Game.ZaradorIvovez;

/// <summary>
/// One penguin. Its speeds are in world units a second; it follows more slowly than the monster walks, and so trails.
/// </summary>
public sealed class ZaradorIvovezController : Component
{
    const float SmallestStep = 0.001f;

    static readonly MonsterAnimState[] Poses =
        [MonsterAnimState.Idle, MonsterAnimState.IdleRight, MonsterAnimState.IdleLeft, MonsterAnimState.Idle];

    [Scene] AnimZaradorIvovez animZaradorIvovez;
    [Scene] float moveSpeed = 4, speedMonster = 3;

    /// <summary>The spot beside the monster that it keeps to.</summary>
    SceneObject? followed;

    Tween? moving;

    /// <summary>Pops up at the door, waddles to its place and stands there in some pose.</summary>
    public void InitZaradorIvovez(Vector2 door, Vector2 place)
    {
        Owner.Position = door;
        Owner.Scale = Vector2.Zero;
        Owner.SetActive(true);
        animZaradorIvovez.ChangeAnimState(MonsterAnimState.RunDown);
        Owner.ScaleTo(1, 0.1f).OnComplete(() => Go(place, Vector2.Distance(door, place) / moveSpeed)
            .OnComplete(() => animZaradorIvovez.ChangeAnimState(Chance.Pick(Poses))));
    }

    public void MovePenguinToMonster(SceneObject spot) => Go(spot.Position, 0.05f).OnComplete(() => followed = spot);

    public Tween MovePenguin(Vector2 place, float seconds)
    {
        animZaradorIvovez.ChangeAnimStateBasedOnDirection(place - Owner.Position);
        return Go(place, seconds).OnComplete(() => animZaradorIvovez.ChangeAnimStateBasedOnDirection(Vector2.Zero));
    }

    protected override void OnFrame()
    {
        if (followed is null || Clock.Delta == 0) return;
        var way = followed.Position - Owner.Position;
        var reach = speedMonster * Clock.Delta;
        var step = way.Length() > reach ? Vector2.Normalize(way) * reach : way;
        Owner.Position += step;
        animZaradorIvovez.ChangeAnimStateBasedOnDirection(step.Length() > SmallestStep ? step : Vector2.Zero);
    }

    Tween Go(Vector2 place, float seconds)
    {
        followed = null;
        moving?.Kill();
        return moving = Owner.MoveTo(place, seconds).Eased(Ease.Linear);
    }
}
