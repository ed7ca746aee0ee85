using Pivran.Game.ZaradorIvovez;

namespace Pivran.Testing;

/// <summary>Steers to the nearest penguin until it has enough, and then from below to a house, mostly the right one.</summary>
[PlayerOf("ZaradorIvovez")]
public sealed class PenguinPatrolPlayer : GamePlayer
{
    HomeController? goal;

    protected override void Move()
    {
        if (Game.GetInChildren<MonsterController>() is not { CanMove: true } monster)
        {
            goal = null;
            return;
        }

        var here = monster.Owner.Position;
        var nearest = Game.GetInChildren<ListZaradorIvovezController>()!.ListPointMove.Where(spot => spot.Penguin is not null)
            .MinBy(spot => Vector2.Distance(spot.Owner.Position, here));
        if (nearest is not null && monster.FollowerCount < 4)
        {
            Steer(nearest.Owner.Position);
            return;
        }

        var houses = Game.GetAllInChildren<HomeController>();
        goal ??= Whim.Next(5) == 0 ? Any(houses) : houses.First(house => house.IsCorrect);
        var door = goal.GetPointDoor();
        Steer(Math.Abs(door.X - here.X) < 1.5f ? door : door with { Y = -0.4f });
    }

    void Steer(Vector2 to)
    {
        Stage.Press(Screen.FromWorld(to));
        Stage.Advance(0.3);
        Stage.Release();
    }
}
